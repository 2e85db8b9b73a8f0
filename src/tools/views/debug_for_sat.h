// A test of the overlap of two colliders: the player's circle, which the arrows move, and a box. Both turn red
// while they overlap.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/ref.h"
#include "entities/colliders/collider_struct.h"
#include "tools/host/overlay_view.h"

namespace game {

class DebugForSAT final : public OverlayView {
 public:
  float MoveSpeed = 0.1f;
  engine::ObjectRef Player, Enemy;
  float PlayerRadius = 3;
  engine::Vec2 EnemySize{3, 3};

  bool isCollided() const { return isCollided_; }

  void frame() override;
  static const engine::Fields& fields();

 private:
  void draw(engine::Gizmos& gizmos) override;
  ColliderStruct circle_, box_;
  bool isInited_ = false, isCollided_ = false;
};

}  // namespace game
