// Pinwheel. A use throws flowers, which drift away and shoot petals: the first towards an enemy or along the aim,
// the others in random directions. The flowers are summons, so they live on without the core.
#pragma once

#include "skills/cores/element_core.h"
#include "skills/cores/target_choice.h"

namespace game {

struct FlowerCoreArguments : CoreArguments {
  float PetalDuration = 0, PetalShootInterval = 0, FoundDistance = 0, RepeatInterval = 0, TransformValue = 0;
  static const engine::Fields& fields();
};

class FlowerCore final : public ElementCore {
 public:
  using Arguments = FlowerCoreArguments;

  FlowerCore() : ElementCore(CoreBuffType::Flower, ResElementType::Wood) {}
  bool IsAutoUsable() const override { return isAnyEnemyPresent(); }

  float duration() const;  // bonuses shorten it
  float PetalDuration() const { return raised(&Arguments::PetalDuration); }
  float PetalShootInterval() const { return quickened(&Arguments::PetalShootInterval); }
  float FoundDistance() const { return added(&Arguments::FoundDistance); }
  float TransformValue() const { return added(&Arguments::TransformValue); }

 private:
  Outcome cast(engine::Vec3 dir) override;
  float DuplicateInterval() const override { return added(&Arguments::RepeatInterval); }
  engine::Vec3 firstDirection(engine::Vec3 dir);

  TargetChoice choice_;
};

}  // namespace game
