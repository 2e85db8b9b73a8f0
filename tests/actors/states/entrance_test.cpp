/*
 * Checks how an actor appears and what the hero's arrival sets off. Ordinary actors grow to their
 * size and then pause briefly, while a boss has its full size from the first frame. The hero's
 * pause can bring up a guide or a dialogue, chosen by the highest stage reached and the current
 * level.
 */
#include "actors/states/actor_entrance.h"

#include <gmock/gmock.h>

#include "actors/recording_hud.h"
#include "framework/timer.h"
#include "profile/player.h"
#include "support/fight.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class EntranceTest : public testing::Test, protected Fight {
 protected:
  EntranceTest() {
    content.write("ResActor", R"([{"id": 1, "name": "hero", "actorType": "Hero"},
                                  {"id": 7, "name": "mob", "actorType": "Mob", "size": [2, 1, 1]},
                                  {"id": 8, "name": "boss", "actorType": "Boss", "size": [2, 2, 2]}])");
    content.write("ResDialogue", R"([{"id": 31, "conditionArgs": [2, 3]}, {"id": 32, "conditionArgs": [2, 3]}])");
    start();
    actors().setHUD(&hud);
  }
  RecordingHUD hud;
};

TEST_F(EntranceTest, AnActorScalesInWhileGameTimeIsStopped) {
  game->timer.TimeStop("test");
  BaseActor &monster = enemy(7), &bossActor = enemy(8);
  const engine::Vec3& scale = monster.EntityGO->transform.scale;
  frame();
  EXPECT_EQ(scale, engine::Vec3(0.2f));
  EXPECT_EQ(bossActor.EntityGO->transform.scale, engine::Vec3(2));
  EXPECT_FALSE(bossActor.entrance.IsInSlientScale());
  pass(0.15);
  // Halfway there after about 0.15 s: 1 of the final 2, though game time stands still.
  EXPECT_NEAR(scale.y, 1, 0.01f);
  pass(0.2);
  EXPECT_EQ(scale, engine::Vec3(2));
  // The actor has its full size now, but the pause after scaling still runs.
  EXPECT_TRUE(monster.entrance.IsInSlientScale());
  pass(0.2);
  EXPECT_FALSE(monster.entrance.IsInSlientScale());
}

TEST_F(EntranceTest, APauseLeadsToTheTutorialOrToADialogue) {
  // The last case repeats the one before: a dialogue that was not finished is shown again.
  const struct {
    int highestStage, level;
    std::vector<std::string> shown;
  } cases[] = {{0, 1, {}}, {0, 2, {"guide 7"}},       {0, 3, {"guide 8"}},      {0, 4, {}},
               {2, 2, {}}, {2, 3, {"dialogue of 2"}}, {2, 3, {"dialogue of 2"}}};
  const auto enter = [&] {
    hero().entrance.InitStatue({1, 0, 1});
    // Lets the scaling pass, so that take() drops its lines and the pause can be seen.
    pass(0.6);
    hud.take();
    const bool isQuiet = hero().entrance.IsInGuideSlient();
    pass(0.5);
    EXPECT_FALSE(hero().entrance.IsInGuideSlient());
    return isQuiet;
  };
  pass(0.1);
  for (const auto& one : cases) {
    if (one.highestStage > game->player.maxStage()) game->player.setStage(one.highestStage);
    game->player.run.level = one.level;
    const bool isQuiet = enter();
    EXPECT_EQ(hud.take(), one.shown) << one.highestStage << ' ' << one.level;
    // Level 4 without a stage is quiet although it shows nothing.
    EXPECT_EQ(isQuiet, one.highestStage ? one.level == 3 : one.level > 1);
  }
  // Finishing the dialogue, not showing it, marks it as seen.
  hud.dialogueOver();
  EXPECT_FALSE(enter());  // The player has seen the dialogue.
  EXPECT_THAT(hud.take(), IsEmpty());
}

}  // namespace
}  // namespace game
