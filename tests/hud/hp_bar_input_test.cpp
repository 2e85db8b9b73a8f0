#include "hud/hp_bar_input.h"

#include <gtest/gtest.h>

#include "engine/scene/event.h"

namespace game {
namespace {

// One event for a bar: its actor is hit or healed, or time passes.
struct Event {
  float seconds = -1;  // if negative, the bar gets the values in `now`
  HPBarStruct now{};
};
Event pass(float seconds) { return {.seconds = seconds}; }
Event hp(float CurHP, float damage = 0) {
  return {.now = {.MaxHP = 100, .CurHP = CurHP, .Damage = damage, .CostTime = 2, .waitTime = 0.5f}};
}
Event shielded(float CurHP, float shield) {
  return {.now = {.MaxHP = 100, .CurHP = CurHP, .Shield = shield, .CostTime = 2, .waitTime = 0.5f}};
}

struct Case {
  std::string_view what;
  std::vector<Event> events;
  std::array<float, 5> fills;  // HP, lost HP, trail, shield background, shield
};

// A trail as long as the bar drains in 2 s, after half a second.
const Case cases[] = {
    {"new", {hp(100)}, {1, 0, 0, 0, 0}},
    {"no max HP", {{.now = {}}}, {0, 1, 0, 0, 0}},
    {"the trail waits", {hp(100), pass(1), hp(70, 30), pass(0.4f)}, {0.7f, 0.3f, 1, 0, 0}},
    {"and drains", {hp(100), pass(1), hp(70, 30), pass(0.5f), pass(0.3f)}, {0.7f, 0.3f, 0.85f, 0, 0}},
    {"to its end", {hp(100), pass(1), hp(70, 30), pass(0.5f), pass(0.6f)}, {0.7f, 0.3f, 0, 0, 0}},
    {"no longer than the HP that was shown", {hp(20), pass(1), hp(-10, 30), pass(0.4f)}, {0, 1, 0.2f, 0, 0}},
    {"a hit lengthens it without a new wait",
     {hp(100), pass(1), hp(70, 30), pass(0.5f), pass(0.3f), hp(50, 20), pass(0.3f)},
     {0.5f, 0.5f, 0.7f, 0, 0}},
    {"a heal lets it run",
     {hp(100), pass(1), hp(60, 40), pass(0.5f), hp(70), pass(0.4f)},
     {0.7f, 0.3f, 0.9f, 0, 0}},
    {"the next one waits again",
     {hp(100), pass(1), hp(70, 30), pass(0.5f), pass(0.7f), pass(0), hp(50, 20), pass(0.4f)},
     {0.5f, 0.5f, 0.7f, 0, 0}},
    {"a shield is drawn after the HP", {shielded(50, 20)}, {0.5f, 0.5f, 0, 0.5f, 0.7f}},
    {"a large shield rescales the bar", {shielded(90, 60)}, {0.6f, 0.4f, 0, 0.4f, 1}},
};

TEST(HPBarInputTest, ShowsHPAndWhatWasLost) {
  for (const Case& one : cases) {
    SCOPED_TRACE(one.what);
    HPBarInput bar;
    for (const Event& event : one.events) event.seconds < 0 ? bar.start(event.now) : bar.Update(event.seconds);
    const std::array<float, 5> fills = bar.fills();
    for (std::size_t i = 0; i < fills.size(); ++i) EXPECT_NEAR(fills[i], one.fills[i], 1e-4f) << i;
  }
}

// Otherwise every actor's bar would be recomputed in every frame.
TEST(HPBarInputTest, RestsWhenNothingDrains) {
  HPBarInput bar;
  bar.start(hp(100).now);
  bar.Update(0.1f);
  EXPECT_TRUE(bar.Over);
  bar.start(hp(90, 10).now);
  for (const float seconds : {0.5f, 0.1f, 0.1f}) {
    bar.Update(seconds);
    EXPECT_FALSE(bar.Over);
  }
  bar.Update(0.1f);
  EXPECT_TRUE(bar.Over);
}

}  // namespace
}  // namespace game
