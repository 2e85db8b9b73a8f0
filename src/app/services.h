// The services of a game: the parts that know nothing of a fight. Each is reached by its own Instance().
#pragma once

#include <filesystem>
#include <functional>

#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/input/input_manager.h"
#include "framework/resources_manager.h"
#include "framework/save_folder.h"
#include "framework/save_utils.h"
#include "framework/text/language_manager.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"
#include "presentation/audio_manager.h"
#include "services/data_report.h"
#include "services/tamsel_ad.h"
#include "ui/badges/red_dot_manager.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"

namespace engine {
class Engine;
}

namespace game {

struct GameDef {
  std::filesystem::path folder;        // for the save file; created if it is missing
  AdvertisementSdk* advertisements{};  // required
  AnalyticsSink* analytics{};          // if null, analytics events are dropped
  LanguageType language = LanguageType::SimpleChinese;
  bool buildsStages = true;  // false for a test scene that builds its own room and hero
};

struct Services {
  Services(engine::Engine& engine, const GameDef& def, std::function<BattleInfo()> readBattleInfo);

  void Update();  // the first part of every frame

  // Constructed in this order and destroyed in reverse.
  EventSystem events;
  GameConfig config;
  GlobalRandom random;
  Timer timer;
  SaveFolder saveFolder;
  SaveUtils saves;
  DataReport report;
  ResourcesManager resources;
  LanguageManager language;
  AudioManager audio;
  InputManager input;
  UITexts texts;
  RedDotManager badges;
  UIManager ui;
  TamselAdManager ads;
};

}  // namespace game
