// Smudge Pot. A use marks zones, on different enemies as far as there are any, and else at random spots. In the
// core's next update each zone hits the enemies in it once and leaves a fog. The fogs are summons, so they live on
// without the core.
#pragma once

#include <vector>

#include "skills/cores/ranged_core.h"
#include "skills/cores/strike_area.h"

namespace game {

struct PoisonZoneCoreArguments : CoreArguments {
  float FoundDistance = 0, RepeatInterval = 0, Transform = 0;
  static const engine::Fields& fields();
};

class PoisonZoneCore final : public RangedCore {
 public:
  using Arguments = PoisonZoneCoreArguments;

  PoisonZoneCore() : RangedCore(CoreBuffType::PoisonZone, ResElementType::Poison) {}

  float duration() const;  // of a fog
  float FoundDistance() const override { return raised(&Arguments::FoundDistance); }

 private:
  struct PZone {
    StrikeArea area;
    float damage;
    float fogDuration;
  };

  Outcome cast(engine::Vec3 dir) override;
  void advance() override;
  void dropInFlight() override { pzones_.clear(); }
  float DuplicateInterval() const override { return added(&Arguments::RepeatInterval); }

  void mark(engine::Vec3 pos) { pzones_.push_back({{pos, size()}, damage(), duration()}); }
  engine::Vec3 randomSpot() const;
  void burst(const PZone& zone);
  void BuildPoisonFog(const PZone& zone);

  std::vector<PZone> pzones_;
};

}  // namespace game
