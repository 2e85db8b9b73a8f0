// The attack panel: the attack button, the weapon's icons, and the skill slots, which follow the hero's cores. It
// also uses those cores during auto battle.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "framework/input/base_input.h"
#include "screens/controls/skill_slot_view.h"

namespace game {

class BaseImage;

class PlayerAttack final : public engine::Component {
 public:
  engine::Ref<BaseButton> attackBtn;
  std::vector<engine::Ref<BaseButton>> SkillBtnList;  // each with a SkillButton and a BaseSlot
  engine::Ref<BaseImage> AttackIcon;
  engine::Ref<BaseImage> RollingIcon;

  void created() override;
  void frame() override;
  static const engine::Fields& fields();

 private:
  void prepareSlots();
  void OnEnter();
  void AttackClick();
  void ReadCoreBuff();
  void UpdateCD();
  void AutoUseSkill();
  void showSkillSlots(bool areShown);

  ButtonInput buttonInput_{InputID::VorButton0};
  std::vector<SkillSlotView> views_;                        // one for each slot
  std::vector<std::weak_ptr<BaseCoreBuff>> coreBuffCache_;  // likewise
  std::vector<engine::Registration> listeners_;
};

}  // namespace game
