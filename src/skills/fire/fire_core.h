// Casts a rain of meteors. The core chooses the first target, and each later meteor finds its own.
#pragma once

#include "skills/cores/in_flight.h"
#include "skills/cores/ranged_core.h"
#include "skills/fire/meteor_rain.h"

namespace game {

struct FireCoreArguments : CoreArguments {
  float Advanced = 0, TraceSpeed = 0, FoundDistance = 0, RepeatInterval = 0, Transform = 0;
  static const engine::Fields& fields();
};

class FireCore final : public RangedCore {
 public:
  using Arguments = FireCoreArguments;

  FireCore() : RangedCore(CoreBuffType::Fire, ResElementType::Fire) {}

  float speed() const;                                               // the seconds for which a meteor aims
  bool Advanced() const { return added(&Arguments::Advanced) > 0; }  // big meteors, which hit twice and wound
  float TraceSpeed() const {
    return raised(&Arguments::TraceSpeed);
  }  // how far the aim follows its target in each frame
  float FoundDistance() const override { return raised(&Arguments::FoundDistance); }

  // --- for its rains ---
  using RangedCore::owner;
  using RangedCore::search;
  void MeteorHurt(BaseActor& target, bool isAdvanced) const;

 private:
  Outcome cast(engine::Vec3 dir) override;
  void advance() override { meteorRains_.update(*this); }
  void dropInFlight() override { meteorRains_.drop(); }
  float DuplicateInterval() const override { return added(&Arguments::RepeatInterval); }

  InFlight<MeteorRain> meteorRains_;
};

}  // namespace game
