// Casts a shower of stars. They fall one after the other, on random points around the chosen spot.
#pragma once

#include "skills/cores/in_flight.h"
#include "skills/cores/ranged_core.h"

namespace game {

// One shower, with the values of the core at the cast.
struct FStars {
  void Update(BaseActor& owner);
  bool IsDone() const { return num <= 0; }

  engine::Vec3 center{0, 0, 0};
  float hitSize = 0, starSize = 0;
  SkillEffectExpansionStruct hit;
  int num = 0;  // the stars that are left
  float interval = 0;
  double nextHitTick = 0;
};

class FallingStarsCore final : public RangedCore {
 public:
  FallingStarsCore() : RangedCore(CoreBuffType::FallingStars, ResElementType::Fire) {}

  float speed() const;                         // the seconds between two stars
  float HitSize() const { return raised(8); }  // the radius in which they land
  float FoundDistance() const override { return raised(9); }

 private:
  Outcome cast(engine::Vec3 dir) override;
  void advance() override { stars_.update(owner()); }
  void dropInFlight() override { stars_.drop(); }
  float DuplicateInterval() const override { return added(10); }

  InFlight<FStars> stars_;
};

}  // namespace game
