// Announces the cards that a victory has made available: at each tap a card pops out of a chest, and in the end
// all of them are laid out in a grid, where a tap on a card shows the levels of its group. The next tap leads on.
//
// The clips drive it. "CardUnlock_2" shakes the chest; near its end it calls ClickWhenInPreState, and then
// SetShakeBoxAniState with Wait, which allows the next tap. "CardUnlock_3" takes the chest away, and ends with
// ShowUnlockCards.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/scene/component_type.h"
#include "engine/scene/ref.h"
#include "progression/rogue_card_display.h"

namespace engine {
class ClipPlayer;
class Label;
}  // namespace engine

namespace game {

class UIFX;
class UnlockCardSlot;

enum class ShakeBoxAniState { None = 0, Wait = 1, NormalPlaying = 2, QuickPlaying = 3 };

class UnlockCardTipPanel final : public engine::Component {
 public:
  engine::ObjectRef ScrollViewT;   // the grid's view
  engine::ObjectRef CardsParent;   // of the grid's cards
  std::string UnlockCardTemplate;  // has an UnlockCardSlot; in the bundle "ui"
  engine::ObjectRef JumpAllBtn, ImageChest;
  engine::ObjectRef BuffTipWindow;
  engine::Ref<engine::Label> BuffTipName, BuffTipText;
  engine::Ref<UnlockCardSlot> CurPopupCardSlot;
  engine::Ref<UIFX> PopupCardVfx1, PopupCardVfx2;
  engine::Ref<engine::Label> TextRemainCardsCount;
  engine::ObjectRef TextRemainCardsCountParentT;

  void ClickBg();
  void FinishAllCardsPopup();  // Skips the cards that are still in the chest.

  void created() override;
  void frame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void OnEnter();
  void Reset();
  void ClickWhenInWaitState();
  void ClickWhenInNormalPlayingState();
  void leaveForGame();

  // Called by the clips.
  void PlayPopupVfx() { ShowPopupVfx(true); }
  void ClickWhenInPreState();
  void SetShakeBoxAniState(int state) { shakeBoxAniState_ = static_cast<ShakeBoxAniState>(state); }
  void ShowUnlockCards();

  void ShowClickCardInfo(UnlockCardSlot& slot);
  void HideBuffTipWindow();
  void RenewCards();
  void ShowPopupVfx(bool isShown);
  void showRemainingCount(std::size_t count);
  UnlockCardSlot& gridSlot(std::size_t index);
  bool isShakingChest() const;
  engine::ClipPlayer& animation() const;

  std::vector<RogueCardDisplay> cardsList_;
  int curPopupCardIndex_ = -1;  // of the last card that has popped out
  bool isChestLeaving_ = false;
  bool isStartShowCards_ = false;  // the grid is appearing
  bool isFinishAll_ = false;       // it is complete
  float showCardsTick_ = 0;
  float showCardsDuration_ = 0;
  ShakeBoxAniState shakeBoxAniState_ = ShakeBoxAniState::None;
  engine::Ref<UnlockCardSlot> curShowCardsSlot_;  // the card whose tip is open
};

}  // namespace game
