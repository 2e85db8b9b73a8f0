/*
 * Tests the developer's panel: who sees it, and what its cheats and toggles change. Each test sets
 * the developer flag through open(), then uses the buttons or calls the cheats directly, and reads
 * the outcome from the player, the actors or the input.
 */
#include "screens/run/debug_panel.h"

#include <gmock/gmock.h>

#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "screens/hud_stage.h"
#include "ui/widgets/text_field.h"
#include "ui/widgets/toggle.h"

namespace game {
namespace {

struct DebugPanelTest : testing::Test {
  HUDStage stage;
  DebugPanel& open(bool isDeveloper) {
    // The flag lives in a shared instance and must be set before the panel opens, so each test
    // states it anew.
    GameConfig::Instance().DebugUI = isDeveloper;
    return stage.open<DebugPanel>(PanelType::Debug);
  }
};

TEST_F(DebugPanelTest, PlayersDontSeeIt) { EXPECT_FALSE(open(false).debugBtn->active()); }

TEST_F(DebugPanelTest, KillsEveryoneButTheHero) {
  DebugPanel& panel = open(true);
  const BaseActor& hero = *stage.actors.CreatePlayer();
  const int uid = stage.actors.CreateEnemyActor({.enemyID = 101, .pos = {2, 2}});
  stage.tap(*panel.debugBtn.get());
  ASSERT_TRUE(panel.controls->active());
  stage.tap(*panel.controls->child("KillAll"));
  EXPECT_GT(hero.data.CurHp, 0);
  EXPECT_EQ(stage.actors.GetActorByUid(uid)->data.CurHp, 0);
}

TEST_F(DebugPanelTest, JumpsOnlyToChaptersThatExist) {
  DebugPanel& panel = open(true);
  stage.player.setStage(0);
  const int chapter = stage.player.stage(), highest = stage.player.maxStage();
  const int runs = stage.player.challengeID();
  // An empty text, a chapter that does not exist and a number too large for an int must all be
  // ignored, without raising the highest stage or counting a run.
  for (const char* text : {"", "77", "99999999999"}) {
    panel.chapter->setText(text);
    panel.JumpChapter();
    EXPECT_EQ(stage.player.stage(), chapter) << text;
  }
  EXPECT_EQ(stage.player.maxStage(), highest);
  EXPECT_EQ(stage.player.challengeID(), runs);

  panel.chapter->setText("");
  stage.tap(*panel.debugBtn.get());
  stage.tap(panel.chapter->object());
  ASSERT_TRUE(panel.chapter->isTyping());
  // The field drops the x and keeps 27. D is held down while typing, and must neither reach the
  // hero nor the text.
  stage.play(engine::InputScript().type("x27").keyDown(engine::Key::D).wait(2));
  EXPECT_EQ(stage.engine.input.horizontal(), 0) << "the hero would walk";
  stage.play(engine::InputScript().keyUp(engine::Key::D).key(engine::Key::Backspace).wait(2));
  EXPECT_EQ(panel.chapter->text(), "2");
  // The tap takes the focus from the field, so D steers the hero again. The jump to chapter 2
  // counts as one new run.
  stage.tap(*panel.controls->child("JumpChapter"));
  EXPECT_FALSE(panel.chapter->isTyping());
  stage.play(engine::InputScript().keyDown(engine::Key::D).wait());
  EXPECT_EQ(stage.engine.input.horizontal(), 1);
  EXPECT_EQ(stage.player.stage(), 2);
  EXPECT_EQ(stage.player.challengeID(), runs + 1);
}

TEST_F(DebugPanelTest, ANewRunOrAJumpResumesNoLevel) {
  DebugPanel& panel = open(true);
  // Chapter 2 exists, so JumpChapter() does jump and does not turn the text down.
  panel.chapter->setText("2");
  for (void (DebugPanel::*cheat)() : {&DebugPanel::ResetGame, &DebugPanel::JumpChapter}) {
    stage.player.QuickSave.QuickSaveOn = true;
    (panel.*cheat)();
    EXPECT_FALSE(stage.player.QuickSave.QuickSaveOn);
  }
}

TEST_F(DebugPanelTest, OnlyTheToggleOfRollsHasAnEffect) {
  // Set before the panel opens, because the toggles take their state from these settings. The two
  // values differ, so a mix-up would show.
  stage.player.Config.AutoRollEnabled = false;
  stage.player.Config.AutoBattleEnabled = true;
  DebugPanel& panel = open(true);
  EXPECT_TRUE(panel.PlayerAIToggle->isOn());
  EXPECT_FALSE(panel.PlayerAIRollToggle->isOn());
  stage.tap(*panel.debugBtn.get());
  stage.tap(panel.PlayerAIRollToggle->object());
  stage.tap(panel.PlayerAIToggle->object());
  EXPECT_TRUE(stage.player.Config.AutoRollEnabled);
  // Still true after its toggle was tapped, whereas the tap on the other one did change its
  // setting.
  EXPECT_TRUE(stage.player.Config.AutoBattleEnabled);
}

}  // namespace
}  // namespace game
