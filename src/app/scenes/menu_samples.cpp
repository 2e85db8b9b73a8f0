#include "app/scenes/menu_samples.h"

#include "framework/game_manager.h"
#include "profile/player.h"
#include "progression/rogue_manager.h"
#include "progression/unlock_manager.h"
#include "screens/menus/resource_offer.h"
#include "screens/offers/resources_ad_panel.h"
#include "screens/offers/reward_box_panel.h"
#include "screens/ui_content_manager.h"
#include "ui/ui_manager.h"

namespace game {

void prepareSample(PanelType panel) {
  const GameManager& game = GameManager::Instance();
  UIManager& ui = UIManager::Instance();
  const int reached = game.Player->maxStage();
  switch (panel) {
    case PanelType::RewardBox:
      ui.GetUI<RewardBoxPanel>(panel)->UpdateRewards(reached - 1);
      break;
    case PanelType::ResourceAD:
      ui.GetUIData(panel).enums.set(isFreeOfferKey, 1);
      break;
    case PanelType::GetRewardAD:
      ui.GetUI<ResourcesADPanel>(PanelType::ResourceAD)->Refresh(PlayerResourceType::Gold, true);
      break;
    case PanelType::PushGift:
      game.Player->Push.TryToPushGift();
      break;
    case PanelType::GameUnlockTip:
      game.UnlockManager->DebugGetUnlockUnitsByStageID(reached - 1);
      break;
    case PanelType::UnlockCardTip:
      game.RogueManager->DebugGetNewAvailableCards(UIContentManager::Instance().CardDisplayList, reached);
      break;
    case PanelType::EvolutionaryTreeUnlock:
      game.Player->CurUnlockWeaponID = Weapon::sword;
      break;
    default:
      break;
  }
}

}  // namespace game
