/*
 * Builds projection matrices with GLM's left-handed functions, whose clip depth runs from -1 to 1
 * as OpenGL expects.
 */
#include "engine/draw/camera.h"

#include <glm/gtc/matrix_transform.hpp>

#include <algorithm>

namespace engine {

Mat4 canvasProjection(float width, float height) {
  // A canvas of 1920 x 1080 gets depths from -1920 to 1920.
  const float room = std::max(width, height);
  return glm::orthoLH_NO(-width / 2, width / 2, -height / 2, height / 2, -room, room);
}

Mat4 perspective(float fieldOfView, float aspect, float nearest, float farthest) {
  return glm::perspectiveLH_NO(glm::radians(fieldOfView), aspect, nearest, farthest);
}

}  // namespace engine
