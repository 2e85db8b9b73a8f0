/*
 * Checks how an event bus behaves when its listeners change while an event is being delivered, how
 * event arguments convert between types, and what is left of a listener once its bus is gone.
 * Listeners live as long as the Registration that AddListener returns, so the tests hold these in
 * local variables that the callbacks capture by reference.
 */
#include "framework/event_system.h"

#include <gtest/gtest.h>

#include <string>
#include <vector>

namespace game {
namespace {

TEST(EventSystem, ListenersCanBeAddedAndRemovedDuringAPost) {
  EventSystem bus;
  std::string called;
  engine::Registration leaving, staying, late;
  leaving = bus.AddListener(EventType::GAME_START, [&](EventArguments) {
    called += "a";
    leaving.remove();
    // This runs after the listener has removed itself, so its function and captures must stay
    // alive until it returns. The new listener isn't part of the running post: the first post
    // gives "ab", the second adds "bc".
    late = bus.AddListener(EventType::GAME_START, [&](EventArguments) { called += "c"; });
  });
  staying = bus.AddListener(EventType::GAME_START, [&](EventArguments) { called += "b"; });

  bus.PostEvent(EventType::GAME_START);
  EXPECT_EQ(called, "ab");
  bus.PostEvent(EventType::GAME_START);
  EXPECT_EQ(called, "abbc");
  bus.PostEvent(EventType::STAGE_CHANGE);
  EXPECT_EQ(called, "abbc");
  bus.RemoveAllListener(EventType::GAME_START);
  bus.PostEvent(EventType::GAME_START);
  EXPECT_EQ(called, "abbc");
}

TEST(EventSystem, ANestedPostSeesTheCurrentListeners) {
  EventSystem bus;
  std::string called;
  engine::Registration first, second, late;
  first = bus.AddListener(EventType::GAME_START, [&](EventArguments args) {
    called += "a" + args[0].text();
    // The inner post passes 2 and stops here; without this return the listener would post without
    // end.
    if (args[0].number() == 2) return;
    second.remove();
    late = bus.AddListener(EventType::GAME_START, [&](EventArguments inner) { called += "c" + inner[0].text(); });
    bus.PostEvent(EventType::GAME_START, {2});
  });
  second = bus.AddListener(EventType::GAME_START, [&](EventArguments args) { called += "b" + args[0].text(); });

  bus.PostEvent(EventType::GAME_START, {1});
  EXPECT_EQ(called, "a1a2c2b1");  // The outer post still calls b, which was removed during it.
}

TEST(EventSystem, AListenerDestroyedDuringAPostIsNotCalled) {
  EventSystem bus;
  bool called = false;
  engine::Registration killer, victim;
  // Assigning an empty Registration destroys the old one, which takes effect even within the
  // running post. This is stricter than remove(), after which a running post still makes the call.
  killer = bus.AddListener(EventType::STAGE_CHANGE, [&](EventArguments) { victim = {}; });
  victim = bus.AddListener(EventType::STAGE_CHANGE, [&](EventArguments) { called = true; });
  bus.PostEvent(EventType::STAGE_CHANGE);
  EXPECT_FALSE(called);
}

TEST(EventSystem, ArgumentsConvertToIntFloatAndText) {
  const std::string icon = "Slot/Skill/Icon/fire";
  struct Case {
    EventArgument argument;
    int number;
    float floatValue;
    std::string text;
  };
  // Fractions are cut off, so 2.5 and "1.75" give 2 and 1, and text that isn't a number gives 0.
  for (const Case& expected : std::vector<Case>{{-7, -7, -7, "-7"},
                                                {2.5f, 2, 2.5f, "2.5"},
                                                {"12", 12, 12, "12"},
                                                {"1.75", 1, 1.75f, "1.75"},
                                                {icon, 0, 0, icon}}) {
    EXPECT_EQ(expected.argument.number(), expected.number) << expected.text;
    EXPECT_EQ(expected.argument.floatValue(), expected.floatValue) << expected.text;
    EXPECT_EQ(expected.argument.text(), expected.text);
  }
}

TEST(EventSystem, ANewGameStartsWithoutTheListenersOfTheLast) {
  bool called = false;
  // Declared outside the block so that it outlives the bus it was registered with.
  engine::Registration leftOver;
  {
    EventSystem bus;
    leftOver = bus.AddListener(EventType::VICTORY, [&](EventArguments) { called = true; });
  }
  EXPECT_FALSE(EventSystem::exists());
  EventSystem bus;
  EventSystem::Instance().PostEvent(EventType::VICTORY);
  EXPECT_FALSE(called);
}

}  // namespace
}  // namespace game
