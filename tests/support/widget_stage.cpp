#include "support/widget_stage.h"

#include <algorithm>
#include <stdexcept>

#include "engine/assets/document_asset.h"
#include "engine/canvas/screen_point.h"
#include "engine/scene/template.h"
#include "ui/panels/ui_layout.h"
#include "ui/ui_manager.h"

namespace game {

WidgetStage::WidgetStage(const TestGameDef& def) : TestGame(def), layer(ui.GetLayout(2)->object()) {}
WidgetStage::WidgetStage(Content& content, const TestGameDef& def)
    : TestGame(content, def), layer(ui.GetLayout(2)->object()) {}

engine::Object& WidgetStage::add(std::string text) {
  std::ranges::replace(text, '\'', '"');
  const auto document = engine::Document::parse(text, "test");
  if (!document) throw std::invalid_argument(log.lines().back().text);
  engine::Findings findings("test");
  const auto include = [this](std::string_view name) {
    return engine.assets.load<engine::Document>("ui", std::string(name) + ".json");
  };
  const auto built = engine::Template::build(*document, engine.types, include, findings);
  for (const auto& finding : findings.entries()) throw std::invalid_argument(finding.where + ": " + finding.what);
  return built->copy(engine.scene, &layer);
}

void WidgetStage::play(engine::InputScript script) {
  while (!script.finished()) {
    script.play(engine.input);
    frame();
  }
}

engine::Vec2 WidgetStage::pointOn(const engine::Object& widget, engine::Vec2 fraction) {
  return engine::screenPoint(engine.canvas, widget, fraction);
}

void WidgetStage::tap(const engine::Object& widget) {
  run(framesUntilButtonsListen);
  tapAtOnce(widget);
}

void WidgetStage::tapAtOnce(const engine::Object& widget) {
  play(engine::InputScript().press(pointOn(widget)).wait(2).release().wait(2));
}

}  // namespace game
