// Makes spikes burst from the chosen spot several times. Each burst knocks the enemies away from the spot.
#pragma once

#include "skills/cores/in_flight.h"
#include "skills/cores/ranged_core.h"
#include "skills/cores/strike_area.h"

namespace game {

// The bursts of one cast, with the values of the core at that time.
struct ESpike {
  void Update(BaseActor& owner);
  bool IsDone() const { return num <= 0; }

  StrikeArea area;
  SkillEffectExpansionStruct hit;
  int num = 0;  // the bursts that are left
  float interval = 0;
  double triggerTick = 0;
};

struct EarthSpikeCoreArguments : CoreArguments {
  float FoundDistance = 0, SpikeInterval = 0, RepeatInterval = 0, Transform = 0;
  static const engine::Fields& fields();
};

class EarthSpikeCore final : public RangedCore {
 public:
  using Arguments = EarthSpikeCoreArguments;

  EarthSpikeCore() : RangedCore(CoreBuffType::EarthSpike, ResElementType::Earth) {}

  float speed() const;  // the seconds until the first burst; bonuses lengthen them
  float FoundDistance() const override { return raised(&Arguments::FoundDistance); }
  float SpikeInterval() const { return quickened(&Arguments::SpikeInterval); }

 private:
  Outcome cast(engine::Vec3 dir) override;
  void advance() override { espikes_.update(owner()); }
  void dropInFlight() override { espikes_.drop(); }
  float DuplicateInterval() const override { return added(&Arguments::RepeatInterval); }

  InFlight<ESpike> espikes_;
};

}  // namespace game
