// Carries the eye of the world: it glides after what it follows, keeps its distance, and trembles after an
// impulse. Its owner sets the fields at any time and calls update() once a frame, when all has moved. It runs on
// unscaled time, so that the picture comes to rest while the game stands still, and takes the same way in every
// run.
//
// The game aims by `angles`. Impulses shift only the place, and the roll turns only the picture: neither of them
// ever gets into the angles.
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "engine/core/curve.h"
#include "engine/data/fields.h"
#include "engine/scene/ref.h"
#include "engine/world/view.h"

namespace engine {

struct VirtualCameraDef {
  static const Fields& fields();
  float distance = 27;    // from what it follows, along the view
  float damping = 0.35f;  // seconds until it has caught up with a jump; 0 follows exactly
};

// Along x and z.
struct GroundArea {
  Vec2 low{0, 0}, high{0, 0};
  Vec3 nearestTo(Vec3 place) const {
    return {glm::clamp(place.x, low.x, high.x), place.y, glm::clamp(place.z, low.y, high.y)};
  }
};

// Several of them together make an impulse's movement: a slow heave, a fast rattle.
struct NoiseWave {
  static const Fields& fields();
  Vec3 reach{0, 0, 0};   // to the right, upwards and into the picture
  float frequency = 10;  // swings in a second
};

// Points into content, which must outlive the camera.
struct Impulse {
  std::span<const NoiseWave> noise;
  const Curve* decay = nullptr;  // its strength, over all of its time
  float amplitude = 1;
  float frequency = 1;
  float time = 0;
};

class VirtualCamera {
 public:
  VirtualCamera(const VirtualCameraDef& def, Vec3 itsAngles)
      : distance(def.distance), angles(itsAngles), damping_(def.damping) {}

  ObjectRef follow;                    // once it is gone, the camera stays where it is
  Vec3 followPoint{0, 0, 0};           // where `follow` was last; without one it may be moved from outside
  Vec2 offset{0, 0};                   // of the picture's middle from there, along the screen, in world units
  std::optional<GroundArea> confines;  // the picture's middle never leaves them
  float distance;
  Vec3 angles;     // tilt, yaw and 0, in degrees
  float roll = 0;  // of the lens, in degrees

  void shake(const Impulse& impulse) { running_.push_back({impulse}); }
  void stopShaking() { running_.clear(); }

  void update(float frameTime, View& view);  // writes its place and turn

 private:
  struct Running {
    Impulse impulse;
    float now = 0;
  };
  void glide(Vec3 goal, float frameTime);
  Vec3 tremble(float frameTime);

  float damping_;
  bool isUnderWay_ = false;  // before, it jumps to the first thing that it is told to follow
  Vec3 middle_{0, 0, 0};     // of the picture, in the world
  Vec3 speed_{0, 0, 0};
  std::vector<Running> running_;
};

}  // namespace engine
