// Strikes the chosen spot once, after a short delay. Each enemy that it hits attracts a second strike.
#pragma once

#include "skills/cores/in_flight.h"
#include "skills/cores/ranged_core.h"
#include "skills/cores/strike_area.h"

namespace game {

// A strike from above, with the values of the core at the time when it was called down.
struct ThunderStrike {
  void land(BaseActor& source) const;

  StrikeArea area;
  float damage = 0;
  bool leavesAttraction = false;
};

// A strike that waits for its time.
struct TField {
  void Update(BaseActor& owner);
  bool IsDone() const { return isDone; }

  ThunderStrike strike;
  double triggerTick = 0;
  bool isDone = false;
};

struct ThunderFieldCoreArguments : CoreArguments {
  float AttractionDelay = 0, FoundDistance = 0, RepeatInterval = 0, Transform = 0;
  static const engine::Fields& fields();
};

class ThunderFieldCore final : public RangedCore {
 public:
  using Arguments = ThunderFieldCoreArguments;

  ThunderFieldCore() : RangedCore(CoreBuffType::ThunderField, ResElementType::Thunder) {}

  float speed() const;  // the seconds until the strike; bonuses lengthen them
  float AttractionDelay() const {
    return added(&Arguments::AttractionDelay);
  }  // the seconds from there to the second strike
  float FoundDistance() const override { return raised(&Arguments::FoundDistance); }

 private:
  Outcome cast(engine::Vec3 dir) override;
  void advance() override { tfields_.update(owner()); }
  void dropInFlight() override { tfields_.drop(); }
  float DuplicateInterval() const override { return added(&Arguments::RepeatInterval); }

  InFlight<TField> tfields_;
};

}  // namespace game
