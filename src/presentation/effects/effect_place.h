// Where a visual effect is played, and for how long.
#pragma once

#include <optional>

#include "engine/core/math.h"

namespace engine {
class Object;
}

namespace game {

// The transform and lifetime for playEffect(). Unset values are taken from the effect's definition.
struct EffectPlace {
  engine::Object* parent = nullptr;  // null plays it in world space
  std::optional<engine::Vec3> pos{};
  engine::Vec3 addedPos{0, 0, 0};
  std::optional<engine::Vec3> scale{};
  engine::Vec3 scaledBy{1, 1, 1};
  std::optional<engine::Quat> rotation{};
  engine::Vec3 addedEuler{0, 0, 0};  // degrees, added per axis
  float lifeTimeS = -1;
};

}  // namespace game
