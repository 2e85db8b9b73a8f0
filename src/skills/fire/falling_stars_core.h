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

struct FallingStarsCoreArguments : CoreArguments {
  float HitSize = 0, FoundDistance = 0, RepeatInterval = 0, Transform = 0;
  static const engine::Fields& fields();
};

class FallingStarsCore final : public RangedCore {
 public:
  using Arguments = FallingStarsCoreArguments;

  FallingStarsCore() : RangedCore(CoreBuffType::FallingStars, ResElementType::Fire) {}

  float speed() const;                                           // the seconds between two stars
  float HitSize() const { return raised(&Arguments::HitSize); }  // the radius in which they land
  float FoundDistance() const override { return raised(&Arguments::FoundDistance); }

 private:
  Outcome cast(engine::Vec3 dir) override;
  void advance() override { stars_.update(owner()); }
  void dropInFlight() override { stars_.drop(); }
  float DuplicateInterval() const override { return added(&Arguments::RepeatInterval); }

  InFlight<FStars> stars_;
};

}  // namespace game
