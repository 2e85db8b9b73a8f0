// Weedkiller. A use throws a volley of bottles, one after the other, each at a newly chosen enemy.
#pragma once

#include "skills/cores/element_core.h"
#include "skills/cores/in_flight.h"
#include "skills/cores/target_choice.h"
#include "skills/poison/poison_bottle.h"

namespace game {

struct PoisonCoreArguments : CoreArguments {
  float ToxicStacks = 0, JumpNum = 0, JumpSelf = 0, RepeatInterval = 0, Transform = 0;
  static const engine::Fields& fields();
};

class PoisonCore final : public ElementCore {
 public:
  using Arguments = PoisonCoreArguments;

  PoisonCore() : ElementCore(CoreBuffType::Poison, ResElementType::Poison) {}
  bool IsAutoUsable() const override { return isAnyEnemyPresent(); }

  float distance() const;  // the range of a throw and of a bounce
  int ToxicStacks() const { return counted(&Arguments::ToxicStacks); }
  int JumpNum() const { return counted(&Arguments::JumpNum); }       // hits per bottle
  bool JumpSelf() const { return added(&Arguments::JumpSelf) > 0; }  // a bottle may hit an enemy twice in a row

 private:
  friend class PoisonBottle;
  static constexpr double bottleInterval = 0.4;

  Outcome cast(engine::Vec3 dir) override;
  void advance() override;
  void dropInFlight() override;
  float DuplicateInterval() const override { return added(&Arguments::RepeatInterval); }
  bool CastPoisonBottle(engine::Vec3 dir, bool init);

  InFlight<PoisonBottle> bottles_;
  int curNum_ = 0;  // bottles that the volley has still to throw
  double nextTick_ = 0;
  TargetChoice choice_;
};

}  // namespace game
