// The sheet in the talent window that describes the selected talent: what it gives now and at its next level, and
// what that costs. Its states hold the buttons.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class BaseButton;
class PriceList;
class RedDot;
class TalentRows;
class UIStateSlot;
struct ResWeaponTalent;

class TalentInformation final : public engine::Component {
 public:
  engine::Ref<engine::Label> talentNameText, talentDes, talentLevel, talentModDes;
  engine::Ref<engine::Image> talentIcon, talentBack;
  engine::Ref<engine::Label> talentModArgs1, talentModArgs2;  // the bonus now, and at the next level
  engine::Ref<engine::Label> talentUnlockTip;                 // what must be learned first
  engine::Ref<UIStateSlot> talentModDesState;  // Disabled at the highest level: there is no next bonus
  engine::Ref<UIStateSlot> InformationState;   // Disabled: not learned; Normal: learned; Pressed: highest level
  engine::Ref<UIStateSlot> DisabledInformationState;  // of a talent not learned. Disabled: something is missing
  engine::Ref<PriceList> talentCostList;
  engine::Ref<BaseButton> levelUpBtn, unlockBtn;  // they must report releases while they are Disabled
  engine::Ref<RedDot> levelUPRedDot, unlockRedDot;

  void RefreshInformation(const TalentRows& rows, const ResWeaponTalent& row, int weaponID) const;

  static const engine::Fields& fields();

 private:
  void showHighest(const ResWeaponTalent& row) const;
  void showNextLevel(const ResWeaponTalent& row, const ResWeaponTalent& next) const;
  void showLocked(const TalentRows& rows, const ResWeaponTalent& row) const;
  void showPrice(const ResWeaponTalent& row, BaseButton& button, RedDot& badge) const;
};

}  // namespace game
