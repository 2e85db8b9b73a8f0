// The buttons at both sides of a fight: the card draw with the number of draws, the switch of auto battle, giving
// up, the global buffs with a light for each, and the timed gift.
#pragma once

#include <vector>

#include "engine/core/callbacks.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class BaseButton;
class GameUnlockButtonComp;
class UIStateSlot;

class MainMiddleGroup final : public engine::Component {
 public:
  engine::Ref<BaseButton> skillBtn, giveupBtn, PushGiftBtn, AutoFightBtn;
  engine::Ref<engine::Label> skillBtnChoiceNumText, GiftTimeText;
  engine::Ref<engine::Image> GiftIcon;
  engine::Ref<UIStateSlot> AttackBuffSlot, DefenseBuffSlot, MoveBuffSlot, DexBuffSlot, TimeBuffSlot;
  engine::ObjectRef GlobalBuffBtn;

  void RefreshCard();  // opens the card draw, or says that there is no draw left
  void GiveUp();       // asks first
  void AutoFightClick();

  void created() override;
  void frame() override;
  static const engine::Fields& fields();

 private:
  void listen();
  void enter();
  void RefreshUI();
  void RefreshGlobalBuffBtn();
  bool isAutoFightUnlocked() const;
  void CheckConfigAI();
  void showGift();
  void showGiftTime();

  engine::Ref<GameUnlockButtonComp> autoFightLock_;
  int shownGiftSeconds_ = -1;
  std::vector<engine::Registration> listeners_;
};

}  // namespace game
