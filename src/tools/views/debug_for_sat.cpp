#include "tools/views/debug_for_sat.h"

#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/ref_field.h"
#include "entities/colliders/math_collision.h"
#include "entities/debug/gizmos_extend.h"
#include "tools/host/workshop.h"

namespace game {

void DebugForSAT::frame() {
  if (!Player || !Enemy) return;
  isInited_ = true;
  const engine::Input& input = Workshop::Instance().input();
  Player->transform.position += MoveSpeed * engine::Vec3(input.horizontal(), 0, input.vertical());

  circle_ = GizmosExtend::circleAt(Player->transform.position, PlayerRadius);
  const engine::Vec2 center = circle_.center;
  circle_.bounds = {center - PlayerRadius, center + PlayerRadius};
  box_ = {};
  box_.center = {Enemy->transform.position.x, Enemy->transform.position.z};
  box_.size = box_.RealSize = EnemySize;
  for (const engine::Vec2 corner : {engine::Vec2(-1, 1), {1, 1}, {1, -1}, {-1, -1}}) {
    box_.corners[box_.cornerCount++] = box_.center + corner * EnemySize / 2.0f;
    box_.bounds.add(box_.corners[box_.cornerCount - 1]);
  }
  isCollided_ = MathCollision::SAT(box_, circle_);
}

void DebugForSAT::draw(engine::Gizmos& gizmos) {
  if (!isInited_) return;
  const engine::Color color = isCollided_ ? engine::Color{1, 0, 0, 1} : engine::Color{0, 0, 1, 1};
  GizmosExtend::DrawArc(gizmos, circle_, color, true);
  GizmosExtend::DrawRect(gizmos, box_, color, true);
}

const engine::Fields& DebugForSAT::fields() {
  using T = DebugForSAT;
  static const engine::Fields list = engine::Fields::of<T>({
      {"MoveSpeed", &T::MoveSpeed, "the units that the circle moves in a frame"},
      {"Player", &T::Player, "the centre of the circle"},
      {"PlayerRadius", &T::PlayerRadius, "the circle's radius", {.min = 0}},
      {"Enemy", &T::Enemy, "the centre of the box"},
      {"EnemySize", &T::EnemySize, "the size of the box along x and z", {.min = 0}},
  });
  return list;
}

}  // namespace game
