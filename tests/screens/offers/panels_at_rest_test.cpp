/*
 * Opens the panels that pay or announce something and checks that engine::allocations() stands
 * still for a second once their effects are over.
 */
#include "engine/core/allocations.h"
#include "progression/rogue_manager.h"
#include "progression/unlock_manager.h"
#include "screens/offers/offer_stage.h"
#include "screens/offers/reward_box_panel.h"
#include "screens/ui_content_manager.h"
#include "ui/panels/base_ui.h"

namespace game {
namespace {

TEST(PanelsAtRestTest, NoPanelThatPaysOrAnnouncesSomethingAllocatesOnceItsEffectsHaveEnded) {
  OfferStage stage;
  stage.player.ReachTheMaxStage(2);
  // The panels need something to show, so a chest, unlocks and new cards are prepared first.
  stage.ui.GetUI<RewardBoxPanel>(PanelType::RewardBox)->UpdateRewards(1);
  stage.sandbox.unlocks.DebugGetUnlockUnitsByStageID(1);
  stage.sandbox.cards.DebugGetNewAvailableCards(UIContentManager::Instance().CardDisplayList, 2);
  for (const PanelType panel : {PanelType::RewardBox, PanelType::ResourceAD, PanelType::GetRewardAD,
                                PanelType::GameUnlockTip, PanelType::UnlockCardTip}) {
    stage.ui.PushUI(panel);
    // Lets the opening effects finish, since those may allocate.
    stage.pass(3.5);
    const long allocated = engine::allocations();
    stage.pass(1);
    EXPECT_EQ(engine::allocations(), allocated) << panelNames[static_cast<std::size_t>(panel)].name;
    stage.ui.ForceCloseUI(panel);
  }
}

}  // namespace
}  // namespace game
