#include "profile/player.h"

#include <gmock/gmock.h>

#include <optional>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/save_utils.h"
#include "framework/timer.h"

namespace game {
namespace {

using testing::ElementsAre;

class FakeGameManager final : public GameManager {
 public:
  GameStateID state = GameStateID::Loading;
  bool IsInState(GameStateID id) const override { return id == state; }
  void ResetStage() override {}
  bool HasQuickSave() const override { return false; }
  void UseQuickSave() override {}
  void GiveupQuickSave() override {}
};

// Provides a save folder in which the game can be restarted any number of times.
class PlayerTest : public testing::Test {
 protected:
  PlayerTest() {
    // Weapon 1 starts unlocked and weapon 2 locked. The recorder hides the errors about the other, missing tables.
    const engine::LogRecorder log;
    const auto design = folder_.path() / "content/design/Assets/DesignData";
    std::filesystem::create_directories(design);
    engine::replaceFile(design / "ResWeaponUnlock.asset", R"([{"id": 1, "unlocked": 1}, {"id": 2}])");
    assets_.emplace(folder_.path() / "content");
    resources_.emplace(*assets_, random_);
    resources_->SOLoader.Init();
    clock_.beginFrame();
    timer_.Update();
  }

  void start() {
    player_.reset();
    player_.emplace();
    player_->Init();
  }
  PlayerSave saved() { return saves_.LoadFromJson<PlayerSave>().value_or(PlayerSave{}); }

  const engine::TemporaryFolder folder_;
  std::optional<engine::Assets> assets_;
  engine::Random random_;
  engine::SteppedClock clock_;
  EventSystem events_;
  Timer timer_{clock_};
  std::optional<ResourcesManager> resources_;
  SaveUtils saves_{folder_.path(), "test-device"};
  FakeGameManager gameManager_;
  std::optional<Player> player_;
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
  saves_.SaveToJson(record);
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
      events_.AddListener(EventType::MAX_STAGE_CHANGE, [&](EventArguments) { ++changes; });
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
  saves_.SaveToJson(record);
  start();
  EXPECT_TRUE(player_->Weapon.ChangeWeapon(2));
  EXPECT_EQ(saved().SelectedWeapon, 1);
  EXPECT_TRUE(player_->Weapon.ChangeDefaultWeapon(2));
  EXPECT_EQ(saved().SelectedWeapon, 2);
}

TEST_F(PlayerTest, TogglesFlipOrSet) {
  start();
  events_.PostEvent(EventType::AUTO_ROLL_TOGGLE);
  EXPECT_TRUE(player_->Config.AutoRollEnabled);
  events_.PostEvent(EventType::AUTO_ROLL_TOGGLE);
  EXPECT_FALSE(player_->Config.AutoRollEnabled);
  events_.PostEvent(EventType::AUTO_SKILL_1_TOGGLE, {"1"});
  events_.PostEvent(EventType::AUTO_SKILL_1_TOGGLE, {1});
  EXPECT_TRUE(player_->Config.AutoSkill1Enabled);
  events_.PostEvent(EventType::AUTO_BATTLE_TOGGLE, {0});
  EXPECT_TRUE(player_->Config.AutoBattleEnabled);
}

TEST_F(PlayerTest, ARunProgressesRoomByRoom) {
  start();
  player_->run = {.level = 2, .levels = 5, .isInRoom = true, .room = 1, .rooms = 4, .batch = 0, .batches = 3};
  player_->Update();
  EXPECT_EQ(player_->CurBattleProcess(), 0);  // no run yet
  gameManager_.state = GameStateID::Game;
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
