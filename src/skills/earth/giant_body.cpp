/*
 * Changes an actor's size over time. grow() and shrink() only note the direction and the start
 * time; update() must then be called in each frame to set the modifiers, until the change is
 * complete.
 */
#include "skills/earth/giant_body.h"

#include <utility>

#include "actors/base_actor.h"
#include "framework/resources_manager.h"
#include "framework/timer.h"

namespace game {
namespace {

constexpr EntityAttributeMap bodySides[] = {EntityAttributeMap::SizeX, EntityAttributeMap::SizeY,
                                            EntityAttributeMap::SizeZ};

}  // namespace

// A change starts at the beginning of the curve, even if another one is still under way.
void GiantBody::begin(Change change) {
  change_ = change;
  gradientStartTick_ = Timer::Instance().elapsedTime();
}

void GiantBody::update(BaseActor& actor, int source, float fullPercent) {
  if (change_ == Change::None) return;
  const auto progress =
      static_cast<float>((Timer::Instance().elapsedTime() - gradientStartTick_) / GradientDuration);
  if (progress <= 1) {
    // Shrinking mirrors growth: at a share of 0.25 and a full 40 percent, a growing body has 10
    // percent and a shrinking one 30.
    const float share = ResourcesManager::Instance().GetCurve(GradientCurveID).at(progress);
    enlarge(actor, source, (change_ == Change::Zooming ? share : 1 - share) * fullPercent);
  } else if (change_ == Change::Zooming) {
    // Sets the exact final size, whatever the last frame reached.
    enlarge(actor, source, fullPercent);
    change_ = Change::None;
  } else {
    restore(actor, source);
  }
}

void GiantBody::enlarge(BaseActor& actor, int source, float percent) {
  isEnlarged_ = true;
  for (const EntityAttributeMap side : bodySides)
    actor.data.SetAttrModified(source, side, AttributeModifiedType::Ratio, 0, percent);
  actor.ReSize();
}

void GiantBody::restore(BaseActor& actor, int source) {
  change_ = Change::None;
  if (!std::exchange(isEnlarged_, false)) return;
  for (const EntityAttributeMap side : bodySides)
    actor.data.RemoveAttrModified(source, side, AttributeModifiedType::Ratio, 0);
  actor.ReSize();
}

}  // namespace game
