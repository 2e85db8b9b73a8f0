// Auto battle with the real content: the hero clears a room without input and is never idle for long.
#include <gtest/gtest.h>

#include "actors/ai/path_find_unit_manager.h"
#include "engine/core/log.h"
#include "engine/scene/event.h"
#include "profile/player.h"
#include "skills/skills_fight.h"

namespace game {
namespace {

constexpr int snip = 102;

// The parameter switches automatic rolls on or off, so the hero must manage the room both ways.
class AutoBattleTest : public testing::TestWithParam<bool>, protected Fight {
 protected:
  // Sets up a room with two walls. The hero starts at the bottom and has too much HP to die.
  AutoBattleTest() {
    // The content must be complete before start, so the changed hero row is written first.
    takeAuthoredContent();
    content.write("ResLevelAttribute", R"([{"actorId": 2, "level": 1, "atk": 10, "hp": 10000, "movespeed": 4.2,
                                            "attackspeed": 1}])");
    start();
    game->player.Config.AutoBattleEnabled = true;
    makeRoom({20, 28}, {{.center = {-2, 4}, .size = {10, 1}}, {.center = {4, -4}, .size = {1, 9}}});
    hero().RePos({0, 0, -11});
    pass(0.7);
  }
  // For an empty camp all_of yields true, so a room without any enemies counts as cleared.
  bool hasLivingEnemies() {
    return !std::ranges::all_of(actors().GetCampActors(EntityCamp::Enemy), &BaseActor::IsDead);
  }
  // Call it once per frame. The exchange stores the new position in before and returns the last
  // one, so a second call in the same frame would compare a position with itself. The hero is idle
  // if he neither acts nor has moved by at least 0.005.
  bool isIdle() {
    const engine::Vec3 position = std::exchange(before, hero().position());
    return !hero().ActionManager.IsInActing() && glm::distance(position, before) < 0.005f;
  }

  engine::LogRecorder log;
  engine::Vec3 before{0, 0, 0};
};

TEST_P(AutoBattleTest, TheHeroClearsARoomWithoutInput) {
  game->player.Config.AutoRollEnabled = GetParam();
  for (const engine::Vec2 position : {engine::Vec2(-5, 5.5f), {-3, 5.5f}, {8, 12}, {5.5f, -4}, {-8, -2}})
    enemy(snip, position);
  const double begun = now();
  // Moves along with the clock as long as the hero does something, so the difference below is the
  // length of the current idle spell.
  double idleSince = begun;
  // The limit of 40 s ends the loop if the hero never finishes. The check after it then fails, as
  // enemies are left.
  while (hasLivingEnemies() && now() - begun < 40) {
    frame();
    if (!isIdle()) idleSince = now();
    ASSERT_LT(now() - idleSince, 1) << "at " << before.x << ", " << before.z;
  }
  EXPECT_FALSE(hasLivingEnemies());
}

INSTANTIATE_TEST_SUITE_P(WithAndWithoutRolls, AutoBattleTest, testing::Bool());

using WaypointEffectTest = SkillsFight;
TEST_F(WaypointEffectTest, AnEffectLeadsThePlayerToTheNextWaypoint) {
  begin(R"({"id": 1, "type": "FindNextInteractableGo"}, {"id": 40201, "type": "Park"})");
  pass(0.6);
  game->waypoints.AddPathFindUnit({5, 0, 3}, {2, 2});
  // Fires effect 1 directly, without a skill. The hero brakes while he is led along, and within 3
  // s this has given way to parking.
  SkillEffect::Event(nullptr, nullptr, 1);
  EXPECT_TRUE(hero().forcedMove.GetIsBraking());
  pass(3);
  EXPECT_FALSE(hero().forcedMove.GetIsBraking());
  EXPECT_TRUE(hero().forcedMove.GetIsParking());
}

}  // namespace
}  // namespace game
