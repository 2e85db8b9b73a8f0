// Ghost Seed. A use fires one arrow, which homes in on a chosen enemy. The core stores uses as charges, which come
// back one per cooldown. Every use starts the cooldown anew, and repeats cost no charge.
#pragma once

#include "skills/cores/ranged_core.h"

namespace game {

class HauntArrowCore final : public RangedCore {
 public:
  enum { RangeSlot = FirstSpecific, RepeatSlot, TransformSlot, ChargeSlot };

  HauntArrowCore() : RangedCore(CoreBuffType::HauntArrow, ResElementType::Wood) {}
  int MaxCharge() const override { return counted(ChargeSlot) + 1; }
  int GetCharge() const override { return charge_; }

  float duration() const;  // of the arrow's flight
  float speed() const;
  float FoundDistance() const override { return raised(RangeSlot); }
  float TransformValue() const { return added(TransformSlot); }

 private:
  Outcome cast(engine::Vec3 dir) override;
  void advance() override;
  void spendCharge() override { --charge_; }
  float DuplicateInterval() const override { return added(RepeatSlot); }

  int charge_ = 1;
};

}  // namespace game
