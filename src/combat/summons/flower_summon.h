// A flower that drifts in a straight line, spins, and shoots petals for the hero. It reads its context like this:
//
//   SkillSourcePos   where it starts      Speed             seconds between petals
//   SkillTargetPos   its direction        AttackEnhance     the petals' damage
//   Duration         its lifetime         Size              the petals' size
//                                         TransformValue    the petals' transform value
//                                         TransformValue1   the petals' lifetime
#pragma once

#include "combat/summons/base_summon.h"

namespace game {

class FlowerSummon final : public BaseSummon {
 public:
  using BaseSummon::BaseSummon;

  void SetInitInfo(const SkillEffectExpansionStruct& ext) override;
  void UpdateForRunning() override;

 private:
  void ShootPetal();

  engine::Vec3 forward_{0, 0, 0};      // the direction of the next petal
  engine::Vec3 moveForward_{0, 0, 0};  // the direction of the drift
  SkillEffectExpansionStruct petal_;   // the context of every petal, apart from its aim
  float petalInterval_ = 0;
  double nextShootTick_ = 0;
};

}  // namespace game
