#include "profile/growth/global_buff.h"

#include <limits>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "profile/profile_fixture.h"

namespace game {
namespace {

class GlobalBuffTest : public ProfileFixture {
 protected:
  using enum GBuffType;

  GlobalBuffTest() { startWith(veteran()); }
  GlobalBuff& buffs() const { return player_->GlobalBuff; }

  // Returns the damage buff's level, experience, seconds and charge.
  std::array<int, 4> damageBuff() const {
    const PlayerSave record = player_->record();
    return {record.GBDELevel, record.GBDEExp, record.GBDESC, record.GBDECharge};
  }
};

TEST_F(GlobalBuffTest, OnlyChargeUsedInARunEarnsLevels) {
  buffs().ChargeBuffTime(DamageEnhance, 100);
  pass(30);
  pass(500);
  EXPECT_THAT(damageBuff(), testing::ElementsAre(1, 1, 40, 0));
  EXPECT_EQ(buffs().GetBuffValue(DamageEnhance), 0);
  EXPECT_EQ(buffs().GetBuffValue(DamageEnhance, true), 5);
  EXPECT_EQ(buffs().GetBuffLevelDuration(DamageEnhance), 0.5f);

  buffs().ChargeBuffTime(DamageEnhance, 100);
  pass(20);
  game_->manager.IsGameOver = true;
  pass(70);
  EXPECT_THAT(damageBuff(), testing::ElementsAre(2, 0, 0, 10));
  EXPECT_EQ(buffs().GetBuffValue(DamageEnhance), 8);
}

TEST_F(GlobalBuffTest, TheLastLevelIsPermanentFromTheMomentItIsReached) {
  const BaseActor& hero = *game_->actors.CreatePlayer();
  buffs().ChargeBuffTime(DamageEnhance, 300);
  pass(300);
  EXPECT_EQ(hero.data.DamageEnhance(), 15);
  pass(9000);
  EXPECT_THAT(damageBuff(), testing::ElementsAre(3, 0, 0, 0));
  EXPECT_EQ(buffs().GetBuffTime(DamageEnhance), std::numeric_limits<int>::max());
  EXPECT_EQ(buffs().GetBuffLevelDuration(DamageEnhance), 1);
}

TEST_F(GlobalBuffTest, TheHeroFollowsABuffButIsNotRevivedByIt) {
  ActorData& hero = game_->actors.CreatePlayer()->data;
  hero.CurHp = 1;
  buffs().ChargeBuffTime(DamageEnhance, 10);
  EXPECT_EQ(hero.DamageEnhance(), 5);
  EXPECT_EQ(hero.CurHp, hero.MaxHP());
  hero.CurHp = 0;
  pass(10);
  EXPECT_EQ(hero.DamageEnhance(), 0);
  EXPECT_EQ(hero.CurHp, 0);
}

TEST_F(GlobalBuffTest, GameSpeedGoesOnOnceAllOtherBuffsArePermanent) {
  for (const GBuffType type : {HurtReduce, Movespeed, Attackspeed}) buffs().ChargeBuffTime(type, 12000);
  pass(12000);
  buffs().ChargeBuffTime(DamageEnhance, 300);
  ASSERT_EQ(buffs().GetBuffTime(Time), 300);
  pass(300);
  ASSERT_EQ(buffs().GetBuffTime(DamageEnhance), std::numeric_limits<int>::max());
  EXPECT_GT(buffs().GetBuffTime(Time), 0);
}

TEST_F(GlobalBuffTest, GameSpeedRunsWhileAllOtherBuffsDo) {
  listenTo(EventType::TimeScaleChange);
  buffs().ChargeBuffTime(DamageEnhance, 600);
  buffs().ChargeBuffTime(HurtReduce, 300);
  buffs().ChargeBuffTime(Movespeed, 900);
  EXPECT_EQ(game_->timer.GetTimeScale(), 1);
  buffs().ChargeBuffTime(Attackspeed, 600);
  EXPECT_EQ(buffs().GetBuffTime(Time), 300);
  EXPECT_FLOAT_EQ(game_->timer.GetTimeScale(), 1.1f);
  buffs().SetGlobalTimeIndex(99);
  EXPECT_FLOAT_EQ(game_->timer.GetTimeScale(), 1.25f);
  pass(300);
  EXPECT_EQ(game_->timer.GetTimeScale(), 1);
  EXPECT_EQ(posted_.size(), 2u);
}

TEST_F(GlobalBuffTest, ChargeDrainsWhileTheGameIsClosedAndNeverGrowsWithTheClock) {
  buffs().ChargeBuffTime(DamageEnhance, 1800);
  pass(-3600);
  for (const auto& [closed, left] : {std::pair(-500, 1800), {800, 1000}, {3600, 0}}) {
    player_->Save();
    now_ += closed;
    start();
    EXPECT_THAT(damageBuff(), testing::ElementsAre(1, 0, 0, left));
  }
}

}  // namespace
}  // namespace game
