// Moves the View: it follows a target smoothly at a fixed distance, and shakes after an impulse. The owner may set
// the fields at any time and calls update() once per frame, after everything has moved. It uses unscaled time, so
// it settles while the game is paused, and it is deterministic.
//
// Gameplay aims by `angles`. Impulses change only the view's position and `roll` only its rotation, so neither
// affects `angles`.
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "engine/core/curve.h"
#include "engine/core/math.h"
#include "engine/scene/ref.h"

namespace engine {

struct View;

struct VirtualCameraDef {
  static const Fields& fields();
  float distance = 27;    // from the target, along the view direction
  float damping = 0.35f;  // seconds to catch up with a jump of the target; 0 follows exactly
};

// A rectangle in x and z.
struct GroundArea {
  Vec2 low{0, 0}, high{0, 0};
  Vec3 nearestTo(Vec3 position) const {
    return {glm::clamp(position.x, low.x, high.x), position.y, glm::clamp(position.z, low.y, high.y)};
  }
};

// One noise layer of a camera shake. An impulse sums several, such as a slow sway and a fast rattle.
struct NoiseWave {
  static const Fields& fields();
  Vec3 reach{0, 0, 0};   // amplitude to the right, up and forward
  float frequency = 10;  // cycles per second
};

// A camera shake. It points into content, which must outlive the camera.
struct Impulse {
  std::span<const NoiseWave> noise;
  const Curve* decay = nullptr;  // the strength, stretched over `time`
  float amplitude = 1;
  float frequency = 1;
  float time = 0;
};

class VirtualCamera {
 public:
  VirtualCamera(const VirtualCameraDef& def, Vec3 itsAngles)
      : distance(def.distance), angles(itsAngles), damping_(def.damping) {}

  ObjectRef follow;                    // if it is destroyed, the camera stays where it is
  Vec3 followPoint{0, 0, 0};           // the last position of `follow`; may be set directly if that is null
  Vec2 offset{0, 0};                   // of the view's centre from there, along the screen axes, in world units
  std::optional<GroundArea> confines;  // the view's centre stays inside this area
  float distance;
  Vec3 angles;     // pitch, yaw and 0, in degrees
  float roll = 0;  // in degrees

  void shake(const Impulse& impulse) { running_.push_back({impulse}); }
  void stopShaking() { running_.clear(); }

  void update(float frameTime, View& view);  // sets the view's position and rotation

 private:
  struct Running {
    Impulse impulse;
    float now = 0;
  };
  void glide(Vec3 goal, float frameTime);
  Vec3 shakeOffset(float frameTime);

  float damping_;
  bool isUnderWay_ = false;  // until then, it snaps to its target
  Vec3 middle_{0, 0, 0};     // the point at the view's centre, in world space
  Vec3 speed_{0, 0, 0};
  std::vector<Running> running_;
};

}  // namespace engine
