#include "profile/player.h"

#include <gmock/gmock.h>

#include <limits>

#include "app/sandbox.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "profile/advertisement_rewards.h"
#include "profile/profile_fixture.h"

namespace game {
namespace {

using testing::ElementsAre;

using PlayerTest = ProfileFixture;

TEST_F(PlayerTest, AProfileWithoutAVictoryIsResetAtEachStart) {
  start();
  EXPECT_EQ(saved().PlayDate, "");
  EXPECT_EQ(saved().HeroLevel, 1);
  EXPECT_EQ(saved().PrimalLevel, 1);
  EXPECT_EQ(saved().SwordLevel, 0);
  player_->ResetStage();
  player_->ReadStory(1);
  EXPECT_EQ(saved().ChallengeID, 1);
  EXPECT_EQ(saved().PlayDate, "20260105");
  start();
  EXPECT_EQ(player_->challengeID(), 0);
  EXPECT_FALSE(player_->isStoryReaded(1));
  EXPECT_FALSE(std::filesystem::exists(folder_.path() / "Save00_unreadable")) << "it was not damaged";
}

TEST_F(PlayerTest, ASaveThatHasLostItsChapterIsReplacedByItsBackup) {
  PlayerSave record = veteran();
  record.Gold = 500;
  startWith(record);
  record.MaxStage = 0;
  record.HeroLevel = 2;
  const engine::LogRecorder log;
  startWith(record);
  EXPECT_TRUE(player_->maxStage() == 3 && player_->Res.Gold() == 500);
  EXPECT_TRUE(std::filesystem::exists(folder_.path() / "Save00_unreadable"));
}

TEST_F(PlayerTest, EverythingSurvivesARestart) {
  start();
  player_->setStage(3);
  player_->ResetStage();
  player_->Config.AutoSkill3Enabled = true;
  player_->Config.AutoChooseRogueCard = false;
  player_->CurStage = 3;
  player_->run = {.level = 2, .seed = 42, .cards = {5, 6}, .HP = 70};
  player_->QuickSave.Save(*player_);
  player_->ReadStory(3);
  player_->SaveFinishedDialogIds(12);
  player_->SaveFinishedDialogIds(12);
  player_->SaveGuideData(105, 4, true);

  start();
  EXPECT_EQ(player_->maxStage(), 3);
  EXPECT_EQ(player_->stage(), 0);
  EXPECT_EQ(player_->challengeID(), 1);
  EXPECT_TRUE(player_->isStoryReaded(3));
  EXPECT_THAT(player_->record().FinishedDialogIds, ElementsAre(12));
  EXPECT_EQ(player_->CurGuideChapterID(), 105);
  EXPECT_EQ(player_->CurGuideStepID(), 4);
  EXPECT_TRUE(player_->IsFinishGuide());
  EXPECT_TRUE(player_->Config.AutoSkill3Enabled);
  EXPECT_FALSE(player_->Config.AutoChooseRogueCard);
  const QuickSave& run = player_->QuickSave;
  EXPECT_TRUE(run.QuickSaveOn);
  EXPECT_THAT(run.RogueCard, ElementsAre(5, 6));
  EXPECT_THAT((std::array{run.PlayerHP, run.Stage, run.Level, run.Seed, run.WeaponID}),
              ElementsAre(70, 3, 2, 42, 1));
}

TEST_F(PlayerTest, EveryFieldOfASoundRecordIsPreserved) {
  PlayerSave record = veteran();
  int number = 0;
  using P = PlayerSave;
  for (const auto field : {&P::PowerADNum,     &P::GoldADNum,       &P::EvolutionEmblemADNum,
                           &P::Gold,           &P::EvolutionEmblem, &P::PrimalHorn,
                           &P::SwordHorn,      &P::ChallengeID,     &P::QSHP,
                           &P::QSSeed,         &P::QSGold,          &P::QSEvolutionEmblem,
                           &P::QSPrimalHorn,   &P::QSSwordHorn,     &P::Power,
                           &P::GuideChapterID, &P::GuideStepID,     &P::GBHRExp,
                           &P::GBMSExp,        &P::GBASExp,         &P::GBTimeExp,
                           &P::NewsPage})
    record.*field = ++number;
  for (const auto& buff : GlobalBuff::savedFields) {
    record.*buff.secCounter = ++number;
    record.*buff.charge = ++number;
  }
  record.HeroLevel = record.PrimalLevel = record.SelectedWeapon = record.GBMSLevel = record.QSStage = 2;
  record.SwordLevel = record.GBDEExp = record.AutoSkill2 = record.QSWeapon = 1;
  record.QSLevel = 5;
  record.QSOn = record.QSWon = record.pushGiftDayDone = record.IsFinishGuide = true;
  record.PushGiftDayTick = 5'000'000'000;
  record.Talents = {1001, 2101};
  record.StageRewards = {1};
  record.QSRogueCard = {6, 5};

  const engine::LogRecorder log(engine::LogLevel::Warning);
  startWith(record);
  player_->Save();
  EXPECT_EQ(textOf(saved()), textOf(record));
  EXPECT_FALSE(log.contains("The save has"));
  EXPECT_EQ(PlayerSave::fields().size(), 67u);
}

TEST_F(PlayerTest, AHigherChapterIsUnlockedOnce) {
  start();
  int changes = 0;
  const engine::Registration listener =
      game_->events.AddListener(EventType::MAX_STAGE_CHANGE, [&](EventArguments) { ++changes; });
  const auto choose = [&](int stage) {
    player_->setStage(stage);
    return std::pair(player_->stage(), player_->maxStage());
  };
  EXPECT_EQ(choose(0), std::pair(0, 0));
  EXPECT_EQ(choose(1), std::pair(2, 2));  // the first battle was won
  EXPECT_EQ(choose(1), std::pair(1, 2));
  EXPECT_EQ(choose(5), std::pair(5, 5));
  EXPECT_EQ(changes, 2);
}

TEST_F(PlayerTest, OnlyUnlockedWeaponsCanBeEquipped) {
  start();
  EXPECT_FALSE(player_->Weapon.ChangeWeapon(2));
  EXPECT_FALSE(player_->Weapon.ChangeDefaultWeapon(2));
  EXPECT_TRUE(player_->Weapon.ChangeWeapon(1));

  PlayerSave record = saved();
  record.MaxStage = 2;
  record.SwordLevel = 1;
  startWith(record);
  EXPECT_TRUE(player_->Weapon.ChangeWeapon(2));
  EXPECT_EQ(saved().SelectedWeapon, 1);
  EXPECT_TRUE(player_->Weapon.ChangeDefaultWeapon(2));
  EXPECT_EQ(saved().SelectedWeapon, 2);
}

TEST_F(PlayerTest, TogglesFlipOrSet) {
  start();
  game_->events.PostEvent(EventType::AUTO_ROLL_TOGGLE);
  EXPECT_TRUE(player_->Config.AutoRollEnabled);
  game_->events.PostEvent(EventType::AUTO_ROLL_TOGGLE);
  EXPECT_FALSE(player_->Config.AutoRollEnabled);
  game_->events.PostEvent(EventType::AUTO_SKILL_1_TOGGLE, {"1"});
  game_->events.PostEvent(EventType::AUTO_SKILL_1_TOGGLE, {1});
  EXPECT_TRUE(player_->Config.AutoSkill1Enabled);
  game_->events.PostEvent(EventType::AUTO_BATTLE_TOGGLE, {0});
  EXPECT_TRUE(player_->Config.AutoBattleEnabled);
}

TEST_F(PlayerTest, ARunProgressesRoomByRoom) {
  start();
  game_->sandbox.state = GameStateID::Loading;
  player_->run = {.level = 2, .levels = 5, .isInRoom = true, .room = 1, .rooms = 4, .batch = 0, .batches = 3};
  player_->Update();
  EXPECT_EQ(player_->CurBattleProcess(), 0);  // no run yet
  game_->sandbox.state = GameStateID::Game;
  player_->Update();
  EXPECT_FLOAT_EQ(player_->CurBattleProcess(), 0.25f);
  player_->run.batch = 1;
  player_->Update();
  EXPECT_FLOAT_EQ(player_->CurBattleProcess(), 0.25f + 0.2f / 4 / 3);
  player_->run.isInRoom = false;
  player_->run.room = 2;
  player_->Update();
  EXPECT_FLOAT_EQ(player_->CurBattleProcess(), 0.25f + 0.2f / 4 / 3);
}

TEST_F(PlayerTest, EachVictoryUnlocksOnlyTheNextChapter) {
  start();
  EXPECT_EQ(saved().MaxStage, 0);
  listenTo(EventType::MAX_STAGE_CHANGE);
  struct Case {
    int won, stage, maxStage;
    std::size_t events;
  };
  for (const Case& one :
       {Case{0, 2, 2, 1}, {1, 2, 2, 0}, {2, 3, 3, 1}, {3, 4, 4, 1}, {4, 4, 5, 1}, {4, 4, 5, 0}}) {
    SCOPED_TRACE(one.won);
    posted_.clear();
    player_->setStage(player_->CurStage = one.won);
    player_->GetStageProcessReward(true);
    EXPECT_EQ(player_->stage(), one.stage);
    EXPECT_EQ(saved().MaxStage, one.maxStage);
    EXPECT_EQ(posted_.size(), one.events);
  }
  EXPECT_THAT(wealth(), ElementsAre(1150, 20, 5, 4));
}

TEST_F(PlayerTest, ADefeatPaysAnExactShareOfTheReward) {
  startWith(veteran());
  player_->CurStage = 2;
  struct Case {
    RunState run;
    Reward paid;
  };
  const Case cases[] = {
      {{.level = 1, .levels = 5, .isInRoom = true, .rooms = 4, .batch = -1, .batches = 3}, {200, 4, 1, 0}},
      {{.level = 2, .levels = 5, .isInRoom = true, .room = 1, .rooms = 4, .batches = 3}, {400, 8, 2, 1}},
      {{.level = 5, .levels = 5, .isInRoom = false}, {400, 8, 2, 1}},  // as in the last room
      {{.level = 4, .levels = 5, .isInRoom = true, .room = 2, .rooms = 4, .batch = 2}, {760, 15, 3, 3}},
      {{.level = 9, .levels = 5, .isInRoom = true, .rooms = 0}, {1000, 20, 5, 4}},
  };
  for (const Case& one : cases) {
    player_->run = one.run;
    player_->GetStageProcessReward(false);
    EXPECT_EQ(player_->ProgressRewardList, one.paid);
  }
  EXPECT_THAT(wealth(), ElementsAre(2760, 55, 13, 9));
  EXPECT_EQ(player_->maxStage(), 3);
}

TEST_F(PlayerTest, ARunEndsEvenIfItsChapterHasNoRewards) {
  startWith(veteran());
  player_->QuickSave.Save(*player_);
  const engine::LogRecorder log;
  EXPECT_TRUE(savesOnce([&] { player_->GetProcessReward(77, {1, 1}); }));
  EXPECT_FALSE(saved().QSOn);
  EXPECT_FALSE(player_->GetStageReward(77));
  EXPECT_THAT(wealth(), ElementsAre(0, 0, 0, 0));
}

TEST_F(PlayerTest, AChaptersRewardIsClaimedOnce) {
  startWith(veteran());
  EXPECT_TRUE(player_->GetStageReward(2));
  start();
  EXPECT_FALSE(player_->IsStageRewardable(2));
  EXPECT_FALSE(player_->GetStageReward(2));
  EXPECT_THAT(wealth(), ElementsAre(400, 3, 2, 1));
}

TEST_F(PlayerTest, TheDamageOfARunMayExceedAnInt) {
  start();
  constexpr int most = std::numeric_limits<int>::max();
  for (const int effect : {10001, 10001, 10002}) player_->Statics.RecordHurt(effect, most);
  EXPECT_THAT(player_->Statics.SkillHurtRecord(), ElementsAre(testing::Pair("剑客普攻", 3LL * most)));
}

TEST_F(PlayerTest, AdvertisementsPayByTheHighestChapter) {
  startWith(veteran());
  EXPECT_EQ(GetRewardGold(*player_), 70);
  EXPECT_EQ(GetRewardEvolutionEmblem(*player_), 2);
}

TEST_F(PlayerTest, WhatAStepPaysAndCostsReachesTheFileInOneSave) {
  PlayerSave record = veteran();
  record.Gold = record.EvolutionEmblem = record.PrimalHorn = record.SwordHorn = 500;
  startWith(record);
  // A screen that refreshes may save the profile in the middle of a step.
  for (const EventType type : {EventType::GOLD_CHANGE, EventType::EMBLEM_CHANGE, EventType::MAX_STAGE_CHANGE})
    listeners_.push_back(game_->events.AddListener(type, [&](EventArguments) { player_->Save(); }));

  Player& player = *player_;
  player.Push.TryToPushGift();
  EXPECT_TRUE(savesOnce([&] { player.Push.PushGifts().at(0)->GetReward(); }));
  player.setStage(player.CurStage = 2);
  for (const bool isWin : {false, true, true}) {
    player.QuickSave.Save(player);
    EXPECT_TRUE(savesOnce([&] { player.GetStageProcessReward(isWin); }));
    EXPECT_FALSE(saved().QSOn);
  }
  EXPECT_TRUE(savesOnce([&] { player.GetStageReward(2); }));
  EXPECT_TRUE(savesOnce([&] { player.Heroes.UpgradeLevel(1); }));
  EXPECT_TRUE(savesOnce([&] { player.Weapon.UnlockWeapon(2); }));
  EXPECT_TRUE(savesOnce([&] { player.Weapon.UpgradeWeapon(1); }));
  EXPECT_TRUE(savesOnce([&] { player.Talent.ActiveTalent(11, 1); }));
  EXPECT_TRUE(savesOnce([&] { player.Res.AddSwordHorn(1); }));
  EXPECT_FALSE(savesOnce([&] { player.Res.AddEvolutionEmblem(1), player.Res.AddPrimalHorn(1); }));
}

}  // namespace
}  // namespace game
