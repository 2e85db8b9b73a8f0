#include "hud/rewards/money_icon.h"

#include <gmock/gmock.h>

#include <set>

#include "engine/canvas/element.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "hud/rewards/flying_reward.h"
#include "hud/scene_hud.h"
#include "profile/player.h"
#include "support/fight.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

class MoneyIconTest : public testing::Test {
 protected:
  static constexpr double longestFlight = 1.3;

  std::vector<FlyingReward*> icons() {
    std::vector<FlyingReward*> shown;
    game->ui.GetLayout(3)->object().collect(shown, true);
    return shown;
  }
  void dropEverything() {
    game->hud.money.PushMoneyIcons(12, 3, {0, 0, 0}, ResActorType::Boss);
    game->hud.money.PushHorns(HornType::Primal, 2, {0, 0, 0});
    game->hud.money.PushHorns(HornType::Sword, 1, {0, 0, 0});
  }
  Reward owned() const {
    const PlayerRes& res = game->player.Res;
    return {res.Gold(), res.EvolutionEmblem(), res.PrimalHorn(), res.SwordHorn()};
  }

  std::optional<TestGame> game{std::in_place};
};

TEST_F(MoneyIconTest, TheRankDecidesHowManyIconsFly) {
  using enum ResActorType;
  const std::tuple<ResActorType, int, int, std::size_t> cases[] = {
      {Mob, 12, 0, 3}, {Mob, 0, 1, 2}, {Elite, 8, 2, 8}, {Boss, 40, 10, 11}, {Hero, 1, 1, 2}};
  for (const auto& [rank, gold, emblems, count] : cases) {
    game->hud.money.PushMoneyIcons(gold, emblems, {0, 0, 0}, rank);
    EXPECT_EQ(icons().size(), count);
    game->ui.Reset();
  }
}

TEST_F(MoneyIconTest, TheIconsOfOneDropPopByDifferentClips) {
  game->hud.money.PushMoneyIcons(40, 0, {0, 0, 0}, ResActorType::Boss);
  std::set<std::string> clips;
  for (const FlyingReward* icon : icons()) clips.insert(icon->object().get<engine::ClipPlayer>()->current()->name);
  EXPECT_EQ(clips.size(), 8u);
}

TEST_F(MoneyIconTest, RewardsAreCreditedOnArrivalAndWaitUnseenWhileTimeIsStopped) {
  dropEverything();
  game->pass(0.5);
  game->timer.TimeStop("test");
  game->pass(2);
  EXPECT_EQ(owned(), Reward());
  for (const FlyingReward* icon : icons()) EXPECT_EQ(icon->object().get<engine::Element>()->alpha(), 0);
  game->timer.TimeFlows("test");
  game->frame();
  for (const FlyingReward* icon : icons()) EXPECT_EQ(icon->object().get<engine::Element>()->alpha(), 1);
  game->pass(longestFlight);
  EXPECT_EQ(owned(), (Reward{12, 3, 2, 1}));
  EXPECT_TRUE(icons().empty());
}

TEST_F(MoneyIconTest, IconsThatAreTakenOverStillPay) {
  for (int i = 0; i < 20; ++i) game->hud.money.PushMoneyIcons(12, 0, {0, 0, 0}, ResActorType::Mob);
  EXPECT_EQ(icons().size(), 40u);
  for (int i = 0; i < 8; ++i) game->hud.money.PushHorns(HornType::Sword, 1, {0, 0, 0});
  game->pass(2 * longestFlight);
  EXPECT_EQ(owned(), (Reward{240, 0, 0, 8}));
}

TEST_F(MoneyIconTest, ClearingTheLevelPaysAtOnceAndNotAgain) {
  dropEverything();
  game->pass(0.2);
  game->ui.Reset();
  EXPECT_EQ(owned(), (Reward{12, 3, 2, 1}));
  game->pass(longestFlight);
  EXPECT_EQ(owned(), (Reward{12, 3, 2, 1}));
}

TEST_F(MoneyIconTest, WhatIsInFlightWhenTheRunEndsReachesTheSaveFile) {
  const engine::TemporaryFolder folder;
  game.emplace(TestGameDef{.saveFolder = folder.path()});
  game->player.setStage(2);  // A profile that has never won starts anew.
  game->hud.money.PushMoneyIcons(12, 0, {0, 0, 0}, ResActorType::Mob);
  game->manager.IsGameOver = true;
  game->timer.TimeStop("test");
  game->frame();
  EXPECT_EQ(owned(), (Reward{12, 0, 0, 0}));
  game->timer.TimeFlows("test");
  game->hud.money.PushHorns(HornType::Primal, 2, {0, 0, 0});
  game.emplace(TestGameDef{.saveFolder = folder.path()});
  EXPECT_EQ(owned(), (Reward{12, 0, 2, 0}));
  game.reset();
}

TEST(MoneyWithoutTemplates, ADeadMonsterStillPays) {
  Fight fight;
  fight.content.write("ResActor", R"([{"id": 7, "actorType": "Mob", "hp": 10, "goldDrop": 12}])");
  fight.start();
  fight.actors().setHUD(&fight.game->hud);
  fight.enemy(7).reactions.KillSelf();
  fight.pass(3);
  EXPECT_EQ(fight.game->player.Res.Gold(), 12);
}

}  // namespace
}  // namespace game
