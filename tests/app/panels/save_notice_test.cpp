/*
 * These tests check the tips that tell the player about a lost or failing save. Each prepares a
 * temporary save folder, lets game time pass in steps and reads the visible tip with shownTip. The
 * length of the steps matters, because a tip vanishes after a while and the one about continuing
 * trouble returns.
 */
#include "app/panels/save_notice.h"

#include <gmock/gmock.h>

#include "engine/canvas/text/label.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "profile/player.h"
#include "support/test_game.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"

namespace game {
namespace {

// Gives the words of the active tip, or an empty string if there is none. A tip that is still
// among the children but inactive doesn't count.
std::string shownTip(const TestGame& game) {
  for (const engine::Object* one : game.ui.GetLayout(4)->object().children())
    if (one->name() == "UITip" && one->active()) return one->child("Plate/Words")->get<engine::Label>()->text();
  return "";
}

TEST(SaveNotice, TellsOnceThatTheSaveWasLost) {
  const engine::LogRecorder log;
  const engine::TemporaryFolder folder;
  ASSERT_TRUE(engine::replaceFile(folder.path() / "device", std::string(32, 'a')));
  ASSERT_TRUE(engine::replaceFile(folder.path() / "Save00", "nonsense"));
  TestGame game({.saveFolder = folder.path()});
  game.pass(0.1);
  EXPECT_EQ(shownTip(game), game.texts.GetUIText(562));
  game.pass(3);
  EXPECT_EQ(shownTip(game), "");
  game.pass(60);
  EXPECT_EQ(shownTip(game), "");
}

TEST(SaveNotice, TellsThePlayerOfTheTroubleUntilItIsOver) {
  const engine::LogRecorder log;
  const engine::TemporaryFolder folder;
  TestGame game({.saveFolder = folder.path()});
  const auto tip = [&] { return shownTip(game); };
  const std::string trouble = game.texts.GetUIText(559), isOver = game.texts.GetUIText(560);

  game.pass(1);
  EXPECT_EQ(tip(), "");
  // A filled folder takes the name Save00_tmp, so Save() fails until the folder is removed below.
  std::filesystem::create_directories(folder.path() / "Save00_tmp/full");  // as a full disk would be
  EXPECT_FALSE(game.player.Save());
  game.ui.Reset();  // The level may end at the same time.
  game.pass(0.1);
  EXPECT_EQ(tip(), trouble);
  game.pass(10);
  EXPECT_EQ(tip(), "");
  // The tip returns after about a minute: 0.1 + 10 + 51 makes 61.1 since the reset.
  game.pass(51);
  EXPECT_EQ(tip(), trouble);
  game.pass(3);

  std::filesystem::remove_all(folder.path() / "Save00_tmp");
  EXPECT_TRUE(game.player.Save());
  game.pass(0.1);
  EXPECT_EQ(tip(), isOver);
  game.pass(70);
  EXPECT_EQ(tip(), "");
}

}  // namespace
}  // namespace game
