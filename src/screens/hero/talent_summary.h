// The window that lists everything that talents add to a weapon's hero.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Label;
}

namespace game {

class TalentSummary final : public engine::Component {
 public:
  // Each text stands in a row of its own, which is hidden while there is no such bonus.
  engine::Ref<engine::Label> attackText, defenseText, hpText, attackSpeedText, critRatioText, critDamageText,
      moveSpeedText, damageEnhanceText, hurtReduceText;
  engine::Ref<engine::Label> PhysicsEnhance, FireEnhance, ThunderEnhance, WoodEnhance, SoilEnhance, PoisonEnhance;
  engine::Ref<engine::Label> PhysicsReduce, FireReduce, ThunderReduce, WoodReduce, SoilReduce, PoisonReduce;
  engine::ObjectRef noBonus;  // shown if there is none at all

  void RefreshAllAttr(int weaponID) const;

  static const engine::Fields& fields();
};

}  // namespace game
