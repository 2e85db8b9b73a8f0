// The summons that cover an area whose size their creator chooses. What happens in it is up to their buffs.
#pragma once

#include "combat/summons/base_summon.h"

namespace game {

// A poison fog or a growth pool. Its scale is ext.Size and its lifetime ext.Duration. It stands at
// ext.SkillSourcePos, or at ext.SkillTargetPos if a reaction made it.
class PoisonFog final : public BaseSummon {
 public:
  using BaseSummon::BaseSummon;

  float TValue = 0;  // the strength of the reaction that made it, or 0

  void SetInitInfo(const SkillEffectExpansionStruct& ext) override;
};

// Takes the place and the radius of the hit box of the action that made it. The whole width of a rectangle counts
// as its radius.
class HitColliderAOESummon final : public BaseSummon {
 public:
  using BaseSummon::BaseSummon;

  void SetInitInfo(const SkillEffectExpansionStruct& ext) override;
};

}  // namespace game
