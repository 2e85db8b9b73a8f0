// Pinwheel. A use throws flowers, which drift away and shoot petals: the first towards an enemy or along the aim,
// the others in random directions. The flowers are summons, so they live on without the core.
#pragma once

#include "skills/cores/element_core.h"
#include "skills/cores/target_choice.h"

namespace game {

class FlowerCore final : public ElementCore {
 public:
  enum { PetalTimeSlot = FirstSpecific, PetalIntervalSlot, RangeSlot, RepeatSlot, TransformSlot };

  FlowerCore() : ElementCore(CoreBuffType::Flower, ResElementType::Wood) {}
  bool IsAutoUsable() const override { return isAnyEnemyPresent(); }

  float duration() const;  // bonuses shorten it
  float PetalDuration() const { return raised(PetalTimeSlot); }
  float PetalShootInterval() const { return quickened(PetalIntervalSlot); }
  float FoundDistance() const { return added(RangeSlot); }
  float TransformValue() const { return added(TransformSlot); }

 private:
  Outcome cast(engine::Vec3 dir) override;
  float DuplicateInterval() const override { return added(RepeatSlot); }
  engine::Vec3 firstDirection(engine::Vec3 dir);

  TargetChoice choice_;
};

}  // namespace game
