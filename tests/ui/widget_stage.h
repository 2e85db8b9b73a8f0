// What widgets need of the game, a layer to put them on, and fingers that touch them. One at a time.
#pragma once

#include <stdexcept>
#include <string>

#include "engine/assets/document_asset.h"
#include "engine/canvas/screen_point.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/input/script.h"
#include "framework/event_system.h"
#include "framework/resources_manager.h"
#include "framework/text/language_manager.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "screens/types.h"
#include "ui/types.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_button.h"

namespace game {

struct WidgetStage {
  engine::LogRecorder log{engine::LogLevel::Warning};
  engine::Engine engine{{.content = CONTENT_FOLDER}};
  EventSystem events;
  Timer timer{*engine.clock};
  ResourcesManager resources{engine.assets, engine.random};
  LanguageManager languages;
  AudioManager audio{engine.assets, *engine.mixer};
  UITexts texts;
  UIManager ui{engine};
  engine::Object& layer{ui.GetLayout(2)->object()};

  WidgetStage() {
    addUiTypes(engine.types);
    addScreenTypes(engine.types);
    resources.SOLoader.Init();
    for (const std::string_view bundle : {"ui", "audio"}) engine.assets.open(bundle);
  }

  // A copy of the template that the text describes. Single quotes serve as double ones.
  engine::Object& add(std::string text) {
    std::ranges::replace(text, '\'', '"');
    const auto document = engine::Document::parse(text, "test");
    if (!document) throw std::invalid_argument(log.lines().back().text);
    engine::Findings findings("test");
    const auto include = [this](std::string_view name) {
      return engine.assets.load<engine::Document>("ui", std::string(name) + ".json");
    };
    const auto made = engine::Template::build(*document, engine.types, include, findings);
    for (const auto& finding : findings.entries())
      throw std::invalid_argument(finding.where + ": " + finding.what);
    return made->copy(engine.scene, &layer);
  }

  void run(int frames) {
    for (int i = 0; i < frames; ++i) {
      timer.Update();
      engine.frame();
    }
  }
  void play(engine::InputScript hands) {
    while (!hands.finished()) {
      hands.play(engine.input);
      run(1);
    }
  }

  engine::Vec2 pointOn(const engine::Object& widget, engine::Vec2 share = {0.5f, 0.5f}) {
    return engine::screenPoint(engine.canvas, widget, share);
  }
  void tap(const engine::Object& widget) {
    play(engine::InputScript().press(pointOn(widget)).wait(2).release().wait(2));
  }
};

}  // namespace game
