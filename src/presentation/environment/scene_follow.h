// Lets an object circle another one, such as a light or a spirit around a statue:
//
//   {"type": "SceneFollow", "master": "Statue", "HRRadius": 1.5}
//
// It runs on game time. Its curves are stretched over one round.
#pragma once

#include "engine/core/curve.h"
#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class SceneFollow final : public engine::Component {
 public:
  engine::ObjectRef master;  // without one it rests

  void frame() override;
  static const engine::Fields& fields();

 private:
  engine::Vec3 offset_{0, 2, 0};
  engine::Curve FollowOffsetCurve_ = engine::Curve::constant(1);
  float HRRadius_ = 2;
  engine::Curve HRCurve_ = engine::Curve::constant(1);
  float CostTime_ = 2;  // seconds for one round; 0 keeps it at the offset
  engine::Curve RotateCurve_ = engine::Curve::linear(0, 1);
  float time_ = 0;
};

}  // namespace game
