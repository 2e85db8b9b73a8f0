#include "profile/player.h"

#include <gmock/gmock.h>

#include <optional>

#include "app/sandbox.h"
#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/data/fields.h"
#include "engine/files/files.h"
#include "framework/event_system.h"
#include "framework/save_utils.h"
#include "framework/tables/content.h"
#include "support/test_game.h"

namespace game {
namespace {

using testing::ElementsAre;

// Provides a save folder in which the game can be restarted any number of times.
class PlayerTest : public testing::Test {
 protected:
  // Weapon 1 starts unlocked and weapon 2 locked.
  PlayerTest() {
    content_.write("ResWeaponUnlock", R"([{"id": 1, "unlocked": 1}, {"id": 2}])");
    content_.writeFile("builtin/SO/SaveSO/SaveConfigSO.json", R"({"salt": "Pepper"})");
  }

  void start() {
    game_.emplace(content_, TestGameDef{.saveFolder = folder_.path()});
    player_ = &game_->player;
  }
  PlayerSave saved() { return SaveUtils::Instance().LoadFromJson<PlayerSave>().value_or(PlayerSave{}); }
  // Ends the game, if one is running, and replaces its save file.
  void writeSave(const PlayerSave& record) {
    game_.reset();
    SaveUtils(SaveFolder(folder_.path()), "Pepper").SaveToJson(record);
  }

  const engine::TemporaryFolder folder_;
  Content content_;
  std::optional<TestGame> game_;
  Player* player_ = nullptr;
};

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

// Fields that no code uses yet must survive a load and save unchanged.
TEST_F(PlayerTest, UnusedFieldsArePreserved) {
  PlayerSave record;
  int number = 100;
  for (const engine::Field& field : PlayerSave::fields())
    if (field.type == &engine::fieldType<int>()) *static_cast<int*>(field.of(&record)) = ++number;
  record.Talents = {101, 202};
  record.StageRewards = {1};
  writeSave(record);
  start();
  player_->Save();

  PlayerSave after = saved();
  record.Timestamp = after.Timestamp;
  record.PlayDate = "20260105";
  record.AutoBattle = record.AutoRoll = record.AutoSkill1 = record.AutoSkill2 = record.AutoSkill3 = 1;
  EXPECT_TRUE(PlayerSave::fields().equal(&record, &after));
  EXPECT_EQ(PlayerSave::fields().size(), 61u);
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
  writeSave(record);
  start();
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

}  // namespace
}  // namespace game
