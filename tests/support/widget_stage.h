// A TestGame on the game's own content, with a UI layer to put widgets on and scripted input to touch them.
#pragma once

#include <string>

#include "engine/engine.h"
#include "engine/input/script.h"
#include "support/load_log.h"
#include "support/test_game.h"

namespace game {

struct WidgetStage : LoadLog, TestGame {
  static constexpr int framesUntilButtonsListen = 20;  // see BaseButton::deafTime

  explicit WidgetStage(const TestGameDef& def = {});
  explicit WidgetStage(Content& content, const TestGameDef& def = {});

  // Instantiates the template that the JSON text describes. Single quotes stand for double quotes.
  engine::Object& add(std::string text);

  void run(int count) { frames(count); }
  void play(engine::InputScript script);

  // Returns the screen position of a point that is given in fractions of the widget's rectangle.
  engine::Vec2 pointOn(const engine::Object& widget, engine::Vec2 fraction = {0.5f, 0.5f});
  void tap(const engine::Object& widget);  // as soon as a button that has just appeared listens
  void tapAtOnce(const engine::Object& widget);

  engine::Object& layer;
};

}  // namespace game
