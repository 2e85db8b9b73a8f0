/*
 * Circles are stamped with the game time at which they are added, drawn by a callback registered
 * with the overlay while collider drawing is on, and dropped by the per-frame update once their
 * lifetime is over.
 */
#include "entities/debug/jv_gizmos.h"

#include <ranges>

#include "engine/world/gizmos.h"
#include "entities/debug/gizmos_extend.h"
#include "framework/game_config.h"
#include "framework/timer.h"
#include "presentation/overlay.h"

namespace game {

void JVGizmos::AddGizmosCycleStruct(engine::Vec3 pos, float radius) {
  circles_.push_back(
      {.BornTickSecond = Timer::Instance().elapsedTime(), .ColliderStruct = GizmosExtend::circleAt(pos, radius)});
}

void JVGizmos::created() {
  drawn_ = Overlay::Instance().drawn.add([this](engine::Gizmos& gizmos) {
    if (!GameConfig::Instance().IsDrawColliders) return;
    for (const JVColliderStruct& circle : std::views::reverse(circles_))
      GizmosExtend::DrawArc(gizmos, circle.ColliderStruct, GizmosExtend::hitColliderColor, true);
  });
}

void JVGizmos::frame() {
  const double now = Timer::Instance().elapsedTime();
  // An age equal to the lifetime already counts as over: born at 10.0 with the default 2, a circle
  // goes at 12.0.
  std::erase_if(circles_, [now](const JVColliderStruct& circle) {
    return circle.LifeTimeSecond <= now - circle.BornTickSecond;
  });
}

}  // namespace game
