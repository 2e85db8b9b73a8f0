// Debug drawing of the colliders: a fill on the ground, and an outline that shows through the actors.
#include <vector>

#include "engine/world/gizmos.h"
#include "entities/colliders/colliders_manager.h"
#include "entities/debug/gizmos_extend.h"
#include "framework/game_config.h"

namespace game {
namespace {

using engine::Color;

constexpr Color weakColor{1, 0.9f, 0.1f, 1};
constexpr float fillAlpha = 0.45f;
// Lifting the fill slightly keeps it from flickering against a ground surface at the same height.
constexpr float fillHeight = 0.02f;  // above the ground
constexpr int circleCorners = 36;

Color colorOf(const EntityCollider& collider) {
  // The layer is tested first because hurtBoxType has a meaning for hurt boxes only.
  if (collider.layer() == CollisionLayer::HitLayer) return GizmosExtend::hitColliderColor;
  const bool isWeak = collider.colliderUnit().hurtBoxType == HurtBoxType::Weak;
  return isWeak ? weakColor : GizmosExtend::hurtColliderColor;
}

void fill(engine::Gizmos& gizmos, const ColliderStruct& shape) {
  std::vector<engine::Vec3> corners;
  for (const engine::Vec2 corner : shape.outline()) corners.emplace_back(corner.x, fillHeight, corner.y);
  // A circle has a center and a radius instead of corners, so its rim is sampled every ten
  // degrees: i = 9 lies at 90 degrees. Other shapes skip the loop.
  for (int i = 0; shape.isCircle && i < circleCorners; ++i)
    corners.push_back(
        engine::Vec3(shape.center.x, fillHeight, shape.center.y) +
        engine::rotateAboutUp({0, 0, shape.RealSize.x}, 360.0f * static_cast<float>(i) / circleCorners));
  gizmos.fill(corners);
}

}  // namespace

void CollidersManager::draw(engine::Gizmos& gizmos) const {
  if (!GameConfig::Instance().IsDrawColliders) return;
  for (const Colliders* list : {&hurtColliders_, &hitColliders_})
    for (const EntityCollider* collider : *list) {
      if (!collider->isUsable()) continue;
      const Color color = colorOf(*collider);
      // Only the fill is translucent. The outline below gets the unchanged color, so the edges
      // stay readable where fills overlap.
      gizmos.color = {color.r, color.g, color.b, fillAlpha};
      fill(gizmos, collider->colliderStruct());
      GizmosExtend::draw(gizmos, collider->colliderStruct(), color, false);
    }
}

}  // namespace game
