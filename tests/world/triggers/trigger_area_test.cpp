#include "engine/core/allocations.h"
#include "world/triggers/trigger_fixture.h"

namespace game {
namespace {

class TriggerAreaTest : public TriggerFixture {
 protected:
  // `counted` is the mode, the unit type and the limit.
  void watch(std::string_view name, std::string_view counted) {
    writeWatcher(name, fmt::format(R"(["TriggerArea", "A", {}, "More", 0])", counted));
  }
};

TEST_F(TriggerAreaTest, TheHeroEntersJustInsideTheBorderAndIsSeenInTheSameFrame) {
  watch("enter", R"("Enter", "Actor", "Self")");
  watch("in", R"("In", "Actor", "Self")");
  watch("out", R"("Out", "Actor", "Self")");
  begin({"enter", "in", "out"});
  areas().CreateArea("A");
  constexpr struct {
    float x, z;
    std::string_view fired;
  } walk[] = {{2, 0, ""}, {1.99f, 0, "enter in"}, {-1.99f, 0.99f, "in"}, {0, -1, "out"}, {0, -1, ""}};
  for (const auto& step : walk) {
    hero().RePos({step.x, 0, step.z});
    EXPECT_EQ(firedNext(), step.fired) << step.x << ", " << step.z;
  }
}

TEST_F(TriggerAreaTest, TheDeadLeaveAndTheRecycledVanish) {
  watch("hero", R"("In", "Actor", "Self")");
  watch("out", R"("Out", "Actor", "All")");
  writeWatcher("empty", R"(["TriggerArea", "A", "In", "Actor", "Enemy", "Less", 1])");
  begin({"hero", "out", "empty"});
  areas().CreateArea("A");
  EXPECT_EQ(firedIn(2), "empty empty");

  BaseActor& dying = enemy(7, {1, 0});
  BaseActor& vanishing = enemy(7, {-1, 0});
  EXPECT_EQ(firedIn(60), "");
  dying.reactions.KillSelf();
  EXPECT_EQ(firedIn(5), "out");
  vanishing.DestroySelf();
  EXPECT_EQ(firedIn(2), "empty");
  EXPECT_THAT(areas().findArea("A")->unitsInArea, testing::IsEmpty());

  areas().RemoveArea("A");
  EXPECT_EQ(firedNext(), "");
}

TEST_F(TriggerAreaTest, FallingObjectsAreCountedApartFromActors) {
  watch("drop", R"("Enter", "FallingObject", "Enemy")");
  watch("actor", R"("Enter", "Actor", "Enemy")");
  begin({"drop", "actor"});
  areas().CreateArea("A");
  const BaseActor& entity = enemy(7);
  EXPECT_EQ(firedNext(), "actor");
  battle().triggerHooks.addFallingObjects = [&](auto& list) { list.push_back(&entity); };
  EXPECT_EQ(firedIn(2), "drop");
}

TEST_F(TriggerAreaTest, AnAreaStaysWhereItWasCreatedAndIsNewWhenReused) {
  writeRecord(TriggerAreaSO::folder, "Round", R"({"aType": "Circle", "size": [2, 0], "offsetPos": [0, 1]})");
  writeWatcher("opened", R"(["TriggerAreaCloseOrOpen", "Round", true])");
  writeWatcher("closed", R"(["TriggerAreaCloseOrOpen", "Round", false])");
  writeWatcher("enter", R"(["TriggerArea", "Round", "Enter", "Actor", "Self", "More", 0])");
  begin({"opened", "closed", "enter"});
  engine::Vec2 place{10, 9};
  battle().triggerHooks.placeCenter = [&] { return place; };
  EXPECT_EQ(areas().CreateArea("Unknown"), nullptr);

  const TriggerArea* area = areas().CreateArea("Round");
  EXPECT_EQ(firedNext(), "opened enter");
  EXPECT_TRUE(area->contains({11.9f, 0, 11.9f})) << "A circle is tested as a square.";
  EXPECT_FALSE(area->contains({12, 0, 10}));

  place = {11, 9};
  EXPECT_EQ(areas().CreateArea("Round"), area);
  EXPECT_EQ(area->pos, engine::Vec2(10, 10));
  EXPECT_EQ(firedNext(), "opened");

  areas().Reset();
  areas().RemoveArea("Round");
  EXPECT_EQ(firedNext(), "");
  EXPECT_EQ(areas().CreateArea("Round")->pos, engine::Vec2(11, 10));
  EXPECT_EQ(firedNext(), "opened enter");
  areas().RemoveArea("Round");
  EXPECT_EQ(firedNext(), "closed");
}

TEST_F(TriggerAreaTest, WatchingAndFiringAllocateNothing) {
  for (const char* name : {"a trigger with a long name", "another with a long name"})
    writeTrigger(name, R"(["TriggerArea", "A", "In", "Actor", "Self", "More", 0])", R"(["NextLevel"])",
                 R"("isLoop": true,)");
  begin({"a trigger with a long name", "another with a long name"});
  int count = 0;
  onNextLevel = [&] { ++count; };
  areas().CreateArea("A");
  const auto stepInAndOut = [&] {
    for (const float x : {0.f, 5.f}) {
      hero().RePos({x, 0, 0});
      frames(30);
    }
  };
  stepInAndOut();
  const long before = engine::allocations();
  stepInAndOut();
  EXPECT_EQ(engine::allocations() - before, 0);
  EXPECT_EQ(count, 120);
}

}  // namespace
}  // namespace game
