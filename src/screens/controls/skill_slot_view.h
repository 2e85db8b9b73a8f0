// Shows a core on one skill slot of the attack panel, through the slot's BaseButton and the lists of its BaseSlot:
//
//   images        the icon; the cooldown's fill; the disc, a BaseImage with the colours of a filled and of an
//                 empty slot; and then any images that take the colour of the core's element
//   colors        those of the elements, in their order, and last that of an empty slot
//   texts         the seconds; the charges
//   sceneObjects  the badge of the charges, with a BaseButton for its states
#pragma once

#include "engine/scene/ref.h"
#include "screens/controls/cool_down_face.h"

namespace game {

class BaseButton;
class BaseCoreBuff;
class BaseSlot;

class SkillSlotView {
 public:
  explicit SkillSlotView(BaseButton& button);

  bool showCore(const BaseCoreBuff& core);  // returns false if its icon is missing
  void showEmpty();
  void showCoolDown(const BaseCoreBuff& core);

 private:
  void showIcon(const BaseCoreBuff* core);

  engine::Ref<BaseButton> button_;
  engine::Ref<BaseSlot> parts_;  // null if the slot lacks any of them
  engine::Ref<BaseButton> badge_;
  CoolDownFace face_;
};

}  // namespace game
