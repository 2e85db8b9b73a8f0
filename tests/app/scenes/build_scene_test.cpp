#include <gtest/gtest.h>

#include <algorithm>
#include <utility>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "app/scenes/skills/builds.h"
#include "app/scenes/test_scene.h"
#include "engine/core/allocations.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "entities/buffs/base_core_buff.h"
#include "entities/buffs/element_const.h"
#include "entities/skill_effect.h"
#include "framework/game_manager.h"

namespace game {
namespace {

class BuildSceneTest : public testing::TestWithParam<Build> {
 protected:
  static constexpr int framesPerSecond = 20;  // Long frames make the test quick.

  BuildSceneTest() {
    engine.hooks.game = [this] {
      const long before = engine::allocations();
      scene->frame();
      allocations += engine::allocations() - before;
    };
  }

  // Returns the number of allocations in the battle ticks.
  long play(int seconds) {
    for (int i = 0; i < seconds * framesPerSecond; ++i) engine.frame();
    return std::exchange(allocations, 0);
  }

  // Pools and lists grow until they have met their peak. So every monster gets all statuses and reactions at
  // once, and every actor acts much faster for a while.
  void warmUp() {
    constexpr int noBuff = -2;
    const auto haste = [&](float percent) {
      for (const auto& actor : actors.Actors())
        actor->data.SetAttrModified(noBuff, EntityAttributeMap::Attackspeed, AttributeModifiedType::Ratio, 0,
                                    percent);
    };
    play(2);
    haste(200);
    using namespace ElementConst;
    for (const int status : {ToxicBuffID, ParasiticBuffID, HeavyBuffID, ElectrificationBuffID, BurnBuffID,
                             ElectrificationBuffID, HeavyBuffID, ParasiticBuffID, ToxicBuffID, BurnBuffID})
      for (BaseActor* monster : actors.GetCampActors(EntityCamp::Enemy))
        SkillEffect::Event(actors.PlayerActor(), monster, status);
    play(20);
    haste(0);
  }

  const engine::LogRecorder errors{engine::LogLevel::Error};
  engine::Engine engine{
      {.content = CONTENT_FOLDER, .clock = std::make_unique<engine::SteppedClock>(1.0 / framesPerSecond)}};
  const std::unique_ptr<TestScene> scene =
      openTestScene("build-crowd", engine, {.show = std::string(GetParam().name)});
  ActorManager& actors = *GameManager::Instance().ActorManager;
  long allocations = 0;
};

// A late peak may still enlarge a list. But code that allocates whenever it runs spoils every round.
TEST_P(BuildSceneTest, TheBattleTickAllocatesNothingOnceWarm) {
  constexpr int longestCoolDown = 15, rounds = 60;
  warmUp();
  const engine::LogRecorder warnings{engine::LogLevel::Warning};  // Recording a line allocates.
  long last = play(longestCoolDown);
  for (int round = 1; round < rounds && last > 0; ++round) last = play(longestCoolDown);
  EXPECT_EQ(last, 0);

  EXPECT_EQ(actors.GetCampActors(EntityCamp::Enemy).size(), 30u);
  const auto isSkill = [](const auto& core) { return core->GetMaxCD() > 0; };
  EXPECT_EQ(std::ranges::count_if(actors.PlayerActor()->BuffManager.CoreBuffs(), isSkill), 3);
  // In frames this long, a crowd may push a slowed monster further than the game expects of one frame.
  const auto isPush = [](const auto& line) { return line.text.starts_with("Avoidance: "); };
  for (const auto* log : {&errors, &warnings})
    for (const auto& line : log->lines())
      if (!isPush(line)) ADD_FAILURE() << line.text;
}

INSTANTIATE_TEST_SUITE_P(Builds, BuildSceneTest, testing::ValuesIn(builds),
                         [](const auto& one) { return std::string(one.param.name); });

}  // namespace
}  // namespace game
