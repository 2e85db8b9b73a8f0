// The user interface with panels that a test writes itself, and what they need of the game. One at a time.
#pragma once

#include <algorithm>
#include <fstream>
#include <map>
#include <string>

#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/types.h"
#include "ui/ui_manager.h"

namespace game {

struct NoGame final : GameManager {
  bool IsInState(GameStateID) const override { return false; }
  void ResetStage() override {}
  bool HasQuickSave() const override { return false; }
  void UseQuickSave() override {}
  void GiveupQuickSave() override {}
};

// Templates by the panel that they are for. Single quotes serve as double ones.
using PanelTexts = std::map<PanelType, std::string>;

class PanelContent {
 public:
  explicit PanelContent(const PanelTexts& panels) {
    std::string rows;
    for (const auto& [panel, text] : panels) {
      const std::string name(engine::EnumNames<PanelType>::names[static_cast<std::size_t>(panel)]);
      rows += fmt::format("{}{{'id': {}, 'UIname': '{}'}}", rows.empty() ? "" : ", ", idOf(panel), name);
      write("ui/UI/" + name + ".json", text);
    }
    write("builtin/SO/UISO/uiso.json", "{'UIDatas': [" + rows + "]}");
  }
  const std::filesystem::path& folder() const { return folder_.path(); }

 private:
  void write(const std::string& path, std::string text) const {
    std::ranges::replace(text, '\'', '"');
    std::filesystem::create_directories((folder() / path).parent_path());
    std::ofstream(folder() / path) << text;
  }
  engine::TemporaryFolder folder_;
};

struct PanelStage {
  engine::LogRecorder log{engine::LogLevel::Warning};
  PanelContent content;
  engine::Engine engine;
  EventSystem events;
  Timer timer{*engine.clock};
  ResourcesManager resources{engine.assets, engine.random};
  AudioManager audio{engine.assets, *engine.mixer};
  NoGame game;
  SceneUIManager tweens;
  UIManager ui{engine};

  // No clock: steps of 1/60 s.
  explicit PanelStage(const PanelTexts& panels, std::unique_ptr<engine::Clock> clock = nullptr)
      : content(panels), engine({.content = content.folder(), .clock = std::move(clock)}) {
    addUiTypes(engine.types);
    engine.assets.open("ui");
    engine.hooks.game = [this] {
      timer.Update();
      tweens.Update();
    };
  }

  void run(float seconds) {
    for (float time = 0; time < seconds; time += engine.clock->frameTime()) engine.frame();
  }
};

}  // namespace game
