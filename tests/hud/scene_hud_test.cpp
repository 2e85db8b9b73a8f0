#include "hud/scene_hud.h"

#include <gtest/gtest.h>

#include "support/panel_stage.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

TEST(SceneHUDTest, OpensTheResurrectionAndDefeatPanels) {
  const std::string panel = "{'components': [{'type': 'Element'}, {'type': 'BaseUI'}]}";
  PanelStage stage({{PanelType::Resurrection, panel}, {PanelType::Defeat, panel}});

  stage.hud.showResurrectionOffer();
  EXPECT_TRUE(stage.ui.UIisOpen(PanelType::Resurrection));
  EXPECT_FALSE(stage.ui.UIisOpen(PanelType::Defeat));

  stage.hud.showDefeat();
  EXPECT_TRUE(stage.ui.UIisOpen(PanelType::Defeat));
}

}  // namespace
}  // namespace game
