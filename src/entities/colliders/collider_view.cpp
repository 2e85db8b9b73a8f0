// Debug drawing of the colliders: a fill on the ground, and an outline that shows through the actors.
#include <cmath>

#include "engine/world/debug_lines.h"
#include "engine/world/render_queue.h"
#include "entities/colliders/colliders_manager.h"

namespace game {
namespace {

using engine::Vec2;

constexpr engine::Color hitColor{0.1f, 1, 0.3f, 0.45f}, hurtColor{1, 0.15f, 0.1f, 0.45f},
    weakColor{1, 0.9f, 0.1f, 0.6f};
constexpr float height = 0.02f;  // above the ground
constexpr int circleCorners = 36;

engine::Color colorOf(const EntityCollider& collider) {
  if (collider.layer() == CollisionLayer::HitLayer) return hitColor;
  return collider.colliderUnit().hurtBoxType == HurtBoxType::Weak ? weakColor : hurtColor;
}

std::vector<engine::Vertex> cornersOf(const EntityCollider& collider) {
  std::vector<engine::Vertex> corners;
  const std::uint32_t color = engine::packColor(colorOf(collider));
  const auto add = [&](Vec2 point) {
    corners.push_back({.position = {point.x, height, point.y}, .color = color});
  };
  const ColliderStruct& shape = collider.colliderStruct();
  for (const Vec2 corner : shape.outline()) add(corner);
  if (shape.isCircle)
    for (int i = 0; i < circleCorners; ++i) {
      const float angle = glm::radians(360.0f * static_cast<float>(i) / circleCorners);
      add(shape.center + shape.RealSize.x * Vec2(std::sin(angle), std::cos(angle)));
    }
  return corners;
}

}  // namespace

void CollidersManager::draw(engine::RenderQueue& queue) const {
  if (!IsDrawColliders) return;
  for (const Colliders* list : {&hurtColliders_, &hitColliders_})
    for (const EntityCollider* collider : *list) {
      if (!collider->isUsable()) continue;
      const std::vector<engine::Vertex> corners = cornersOf(*collider);
      std::vector<std::uint32_t> triangles;
      for (std::uint32_t i = 2; i < corners.size(); ++i) triangles.insert(triangles.end(), {0, i - 1, i});
      engine::Color rim = colorOf(*collider);
      rim.a = 1;
      for (std::size_t i = 0; i < corners.size(); ++i)
        addDebugLine(queue, corners[i].position, corners[(i + 1) % corners.size()].position, rim);
      if (!corners.empty()) queue.add(engine::WorldLayer::Floor, corners.front().position, {}, corners, triangles);
    }
}

}  // namespace game
