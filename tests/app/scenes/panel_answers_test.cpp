// Panels that lie on top of each other, as the scripted players close them.
#include <gtest/gtest.h>

#include <functional>

#include "app/scenes/campaign/scripted_player.h"
#include "app/scenes/run/panel_bot.h"
#include "support/widget_stage.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

// Both scripted players get each pair of panels on one shared stage, and each must close the front
// panel while the back one stays enabled.
TEST(PanelAnswersTest, ThePanelInFrontIsAnsweredFirst) {
  using enum PanelType;
  // The first two cases are the same panels in both orders, so a player that simply prefers one
  // type fails one of them.
  const struct {
    PanelType back, front;
  } cases[] = {{GameSetWindow, ItemBackpack}, {ItemBackpack, GameSetWindow}, {PopSkillPack, GlobalBuff},
               {ResourceAD, SureTipWindow},   {Equipment, GameSetWindow},    {GlobalBuff, ResourceAD}};
  WidgetStage stage;
  stage.ui.PushUI(MainBottomGroup);
  ScriptedPlayer finger(stage.engine);
  PanelBot bot;
  const std::function<void()> players[] = {[&] { finger.Update(); }, [&] { bot.Update(); }};
  for (const auto& [back, front] : cases)
    for (const auto& update : players) {
      SCOPED_TRACE(panelNames[static_cast<std::size_t>(front)].name);
      stage.ui.PushUI(back);
      stage.ui.PushUI(front);
      for (int frame = 0; frame < 8 / stage.step && stage.ui.UIisEnabled(front); ++frame) {
        EXPECT_TRUE(stage.ui.UIisEnabled(back));
        stage.frame();
        update();
      }
      // The back panel gets a frame budget of its own. Either loop can run out silently, so the
      // check after them catches a panel that stayed.
      for (int frame = 0; frame < 8 / stage.step && stage.ui.UIisEnabled(back); ++frame) {
        stage.frame();
        update();
      }
      EXPECT_FALSE(stage.ui.UIisEnabled(front) || stage.ui.UIisEnabled(back));
    }
}

}  // namespace
}  // namespace game
