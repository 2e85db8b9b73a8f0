// Ghost Seed. A use fires one arrow, which homes in on a chosen enemy. The core stores uses as charges, which come
// back one per cooldown. Every use starts the cooldown anew, and repeats cost no charge.
#pragma once

#include "skills/cores/ranged_core.h"

namespace game {

struct HauntArrowCoreArguments : CoreArguments {
  float FoundDistance = 0, RepeatInterval = 0, TransformValue = 0, MaxCharge = 0;
  static const engine::Fields& fields();
};

class HauntArrowCore final : public RangedCore {
 public:
  using Arguments = HauntArrowCoreArguments;

  HauntArrowCore() : RangedCore(CoreBuffType::HauntArrow, ResElementType::Wood) {}
  int MaxCharge() const override { return counted(&Arguments::MaxCharge) + 1; }
  int GetCharge() const override { return charge_; }

  float duration() const;  // of the arrow's flight
  float speed() const;
  float FoundDistance() const override { return raised(&Arguments::FoundDistance); }
  float TransformValue() const { return added(&Arguments::TransformValue); }

 private:
  Outcome cast(engine::Vec3 dir) override;
  void advance() override;
  void spendCharge() override { --charge_; }
  float DuplicateInterval() const override { return added(&Arguments::RepeatInterval); }

  int charge_ = 1;
};

}  // namespace game
