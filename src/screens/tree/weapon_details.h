// The sheet below the weapon tree. It describes the selected weapon, shows its hero, and adds what matters next:
// the chapter that unlocks it, its cost, or the bonuses that its talents give.
#pragma once

#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Label;
}

namespace game {

class BaseButton;
class BaseImage;
class PriceList;
class RedDot;
class UIStateSlot;
class WeaponSkills;

class WeaponDetails final : public engine::Component {
 public:
  engine::Ref<UIStateSlot> informationState;  // Disabled for a weapon that the game doesn't use yet, else Normal
  engine::Ref<UIStateSlot> LockState;  // Disabled: its chapter isn't reached; Normal: it is; Pressed: it is owned
  engine::Ref<BaseImage> headIcon;     // colour 0 is normal, 1 is dark
  engine::ObjectRef backSelect, headRender, headRenderShadow;
  engine::Ref<engine::Label> characterName, lockedText;
  std::vector<engine::Ref<engine::Label>> desTextList, funcTextList;
  // The bonuses of talents. The parent of each label is hidden while there is none.
  engine::Ref<engine::Label> attackText, defenseText, hpText, attackSpeedText, critRatioText, critDamageText,
      moveSpeedText;
  engine::ObjectRef noBonus;  // shown if there are no bonuses at all
  engine::Ref<BaseButton> unlockBtn;
  engine::Ref<RedDot> unlockRedDot;
  engine::Ref<PriceList> itemcostIconList;
  engine::Ref<WeaponSkills> skills;

  void show(int weaponID);
  void refreshUnlock();  // after a change of the player's currencies

  static const engine::Fields& fields();

 private:
  void showPortrait() const;
  void showBonuses() const;

  int weapon_ = 0;
};

}  // namespace game
