#include "presentation/camera/camera_def.h"

namespace game {

const engine::Fields& CameraDef::fields() {
  using R = CameraDef;
  static const engine::Fields list = engine::Fields::of<R>({
      {"position", &R::position, "where it stands as long as it follows nothing"},
      {"euler", &R::euler, "degrees: its tilt, its yaw, and 0", {.min = -360, .max = 360}},
      {"fieldOfView", &R::fieldOfView, "degrees from left to right", {.min = 1, .max = 120}},
      {"nearest", &R::nearest, "what lies nearer along the view is not seen", {.min = 0.01}},
      {"farthest", &R::farthest, "nor what lies beyond", {.min = 1}},
  });
  return list;
}

}  // namespace game
