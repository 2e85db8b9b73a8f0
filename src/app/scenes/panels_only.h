// What panels and widgets need of the game, for scenes that show nothing else.
#pragma once

#include "app/scenes/test_scene.h"
#include "engine/engine.h"
#include "framework/event_system.h"
#include "framework/resources_manager.h"
#include "framework/text/language_manager.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"

namespace game {

class PanelsOnly : public TestScene {
 public:
  PanelsOnly(engine::Engine& engine, LanguageType language)
      : timer(*engine.clock),
        resources(engine.assets, engine.random),
        languages(language),
        audio(engine.assets, *engine.mixer),
        ui(engine) {
    resources.SOLoader.Init();
    for (const std::string_view bundle : {"ui", "audio"}) engine.assets.open(bundle);
    languages.InitUI(engine.assets);
  }

  void frame() override {
    timer.Update();
    tweens.Update();
  }

 protected:
  EventSystem events;
  Timer timer;
  ResourcesManager resources;
  LanguageManager languages;
  AudioManager audio;
  UITexts texts;
  SceneUIManager tweens;
  UIManager ui;
};

}  // namespace game
