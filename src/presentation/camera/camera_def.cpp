#include "presentation/camera/camera_def.h"
#include "engine/data/fields.h"

namespace game {

const engine::Fields& CameraDef::fields() {
  using R = CameraDef;
  static const engine::Fields list = engine::Fields::of<R>({
      {"position", &R::position, "the position while it follows nothing"},
      {"euler", &R::euler, "pitch, yaw and 0, in degrees", {.min = -360, .max = 360}},
      {"fieldOfView", &R::fieldOfView, "horizontal, in degrees", {.min = 1, .max = 120}},
      {"nearest", &R::nearest, "distance of the near clipping plane", {.min = 0.01}},
      {"farthest", &R::farthest, "distance of the far clipping plane", {.min = 1}},
  });
  return list;
}

}  // namespace game
