// Keeps the debug circles, which live for two seconds of game time, and draws them with the other colliders. See
// JVDebugger.
#pragma once

#include <vector>

#include "engine/core/callbacks.h"
#include "engine/scene/component.h"
#include "entities/colliders/collider_struct.h"

namespace game {

struct JVColliderStruct {
  float LifeTimeSecond = 2;
  double BornTickSecond = 0;  // in game time
  game::ColliderStruct ColliderStruct;
};

class JVGizmos final : public engine::Component {
 public:
  void AddGizmosCycleStruct(engine::Vec3 pos, float radius);
  const std::vector<JVColliderStruct>& circles() const { return circles_; }

  void created() override;
  void frame() override;

 private:
  std::vector<JVColliderStruct> circles_;
  engine::Registration drawn_;
};

}  // namespace game
