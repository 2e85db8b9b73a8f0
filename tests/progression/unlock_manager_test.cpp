/*
 * Raises the player's highest chapter and checks which features open and which are announced.
 * Opening follows a frame and depends on the highest chapter alone. An announcement is asked for
 * after a battle and compares the chapter played with the highest one before and after. It also
 * picks the tutorial to start, if an announced feature has one.
 */
#include "progression/unlock_manager.h"

#include <gmock/gmock.h>

#include "framework/game_manager.h"
#include "profile/player.h"
#include "support/fight.h"

namespace game {
namespace {

class UnlockManagerTest : public testing::Test, public Fight {
 protected:
  UnlockManagerTest() {
    // The order numbers run against the ids, so the sorting shows. Rows 6 and 7 name no condition
    // type and are open from the start, whatever their args.
    content.write("ResGameUnlock", R"([
      {"id": 1, "args": [1], "unlockConditionType": "Stage", "orderID": 3, "excuteGuideIDs": [9, 9]},
      {"id": 2, "args": [1], "unlockConditionType": "Stage", "orderID": 2, "excuteGuideIDs": [4, 2]},
      {"id": 3, "args": [1], "unlockConditionType": "Stage", "orderID": 1},
      {"id": 4, "args": [2], "unlockConditionType": "Stage", "unlockName": "Tree", "conditionString": "Win",
       "lockTipStr": "/replace1 /replace2 for /replace0", "unlockTip": "It grows."},
      {"id": 5, "args": [3], "unlockConditionType": "Stage"},
      {"id": 6, "args": [2]},
      {"id": 7}])");
  }

  UnlockManager& unlocks() { return *game->manager.UnlockManager; }

  std::vector<int> announced() {
    std::vector<int> ids;
    for (const UnlockUnit* unit : unlocks().UnlockTipUnits) ids.push_back(unit->UnlockConfig.id);
    return ids;
  }

  // Stands for the end of a battle. Both player fields must be set before the call, which gets
  // only the old highest chapter as an argument.
  std::vector<int> announcedAfter(int played, int preMaxStage, int maxStage) {
    game->player.CurStage = played;
    game->player.setStage(maxStage);
    unlocks().GetUnlockUnitsByStageID(preMaxStage);
    return announced();
  }
};

TEST_F(UnlockManagerTest, AFeatureOpensInTheFrameAfterItsChapterIsWon) {
  start();
  const std::pair<int, std::vector<int>> cases[] = {{0, {6, 7}}, {2, {1, 2, 3, 6, 7}}, {3, {1, 2, 3, 4, 6, 7}}};
  for (const auto& [maxStage, expected] : cases) {
    game->player.setStage(maxStage);
    // Without a frame the units keep their old state.
    frame();
    std::vector<int> open;
    for (int id = 1; id <= 7; ++id)
      if (unlocks().GetUnlockUnitByID(id)->IsUnlock) open.push_back(id);
    EXPECT_EQ(open, expected) << maxStage;
  }
  // /replace0 is the feature's name, /replace1 the condition text and /replace2 the chapter from
  // args.
  EXPECT_EQ(unlocks().GetUnlockUnitByID(4)->LockTipStr, "Win 2 for Tree");
  EXPECT_EQ(unlocks().GetUnlockUnitByID(4)->UnlockTipStr, "It grows.");
  EXPECT_FALSE(unlocks().GetUnlockUnitByID(8));
}

TEST_F(UnlockManagerTest, OnlyAVictoryInTheNewestChapterAnnouncesItsFeatures) {
  start();
  using Ids = std::vector<int>;
  // The first battle, played as chapter 0, raises the highest chapter from 0 to 2, so the features
  // of chapter 1 are due at once.
  EXPECT_EQ(announcedAfter(0, 0, 2), (Ids{3, 2, 1}));
  EXPECT_EQ(announcedAfter(1, 1, 2), Ids{}) << "the first battle has announced these";
  EXPECT_EQ(announcedAfter(2, 2, 2), Ids{}) << "a defeat";
  EXPECT_EQ(announcedAfter(2, 2, 3), Ids{4});
  // Feature 4 has no tutorial, and that of the first announcement must not linger.
  EXPECT_FALSE(unlocks().IsHasGuideInfo());
  EXPECT_EQ(announcedAfter(2, 3, 3), Ids{}) << "a replay";
  EXPECT_EQ(announcedAfter(3, 5, 5), Ids{});
}

TEST_F(UnlockManagerTest, TheFirstAnnouncementWithATutorialStartsIt) {
  start();
  announcedAfter(0, 0, 2);
  EXPECT_TRUE(unlocks().IsHasGuideInfo());
  // Feature 3 leads the announcement but has no tutorial. Feature 2 comes next with [4, 2], and so
  // goes before the [9, 9] of feature 1.
  EXPECT_EQ(unlocks().UnlockTipGuideChapterID, 4);
  EXPECT_EQ(unlocks().UnlockTipGuideStepID, 2);

  unlocks().CurTipIndex = 2;
  unlocks().DebugGetUnlockUnitsByStageID(1);
  EXPECT_EQ(announced(), (std::vector{3, 2, 1}));
  // A new list starts at its first tip, and the debug call sets no tutorial.
  EXPECT_EQ(unlocks().CurTipIndex, 0);
  EXPECT_FALSE(unlocks().IsHasGuideInfo());
}

TEST_F(UnlockManagerTest, TheGamesVictoriesAnnounceItsFeaturesInTurn) {
  // Puts the game's own rows in place of the constructor's, so it must come before start().
  takeAuthoredContent();
  start();
  using Ids = std::vector<int>;
  EXPECT_EQ(announcedAfter(0, 0, 2), (Ids{5, 2, 4}));
  EXPECT_EQ(unlocks().UnlockTipGuideChapterID, 100);
  EXPECT_EQ(announcedAfter(2, 2, 3), Ids{1});
  EXPECT_EQ(announcedAfter(3, 3, 4), Ids{3});
  EXPECT_EQ(unlocks().UnlockTipGuideChapterID, 103);
  EXPECT_EQ(announcedAfter(4, 4, 5), Ids{});
  EXPECT_EQ(announcedAfter(5, 5, 6), Ids{});
  EXPECT_EQ(announcedAfter(6, 6, 7), (Ids{6, 7}));
}

}  // namespace
}  // namespace game
