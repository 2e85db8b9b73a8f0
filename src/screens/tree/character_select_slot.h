// One weapon on the weapon tree: its portrait, its name and, while it is locked, its cost. The button on the same
// object is Normal once the weapon is owned and Disabled before that, and reports releases in either state. The
// object's RedDot is lit while the weapon can be unlocked.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class BaseAnimation;
class BaseButton;
class BaseImage;
class CharacterSelectBranch;
class PriceList;
class UIFX;

class CharacterSelectSlot final : public engine::Component {
 public:
  engine::Ref<engine::Label> levelText;  // may be null, like levelImage
  engine::Ref<engine::Image> levelImage;
  engine::Ref<BaseImage> headIcon;         // colour 0 is normal, 1 is dark
  engine::Ref<BaseAnimation> selectImage;  // shown while the weapon is selected; plays "chooseWeapon"
  engine::ObjectRef readyState;            // shown while the weapon can be unlocked
  engine::Ref<CharacterSelectBranch> branch;
  engine::ObjectRef back, front;  // the decorations behind and in front of the node
  engine::Ref<engine::Image> branch0, branch1, branch2;
  engine::Ref<engine::Label> nameText;
  engine::Ref<UIFX> UnlockFx;
  engine::Ref<BaseAnimation> lockAnimation;  // plays "lockShake"
  engine::Ref<PriceList> ItemcostIconList;
  engine::Ref<engine::Image> UnlockItemPro;
  float UnlockItemProAll = 1;

  void InitCharacter(int weaponID);
  void placeBranches();  // the decorations of the weapon's row
  BaseButton& StateBtn() const;

  void UpdateData();        // the name and the cost
  void UpdateLevelData();   // the share of the weapon's talents that are learned
  void UpdateUnlockItem();  // the cost alone
  void fixedState();        // whether it is owned, can be unlocked, or is locked
  void select(bool isSelected) const;
  void PlayUnlockFx() const;

  void frame() override { UpdateUnlockItem(); }
  static const engine::Fields& fields();

 private:
  int key_ = 0;
};

}  // namespace game
