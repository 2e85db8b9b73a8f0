// An object's position, rotation and scale relative to its parent. World values are computed on demand by walking
// up the tree, which is shallow, so they are never stale. The world rotation is the product of the local rotations
// and ignores scale.
#pragma once

#include "engine/core/math.h"

namespace engine {

class Transform {
 public:
  Vec3 position{0, 0, 0};
  Quat rotation = identityRotation;
  Vec3 scale{1, 1, 1};

  Transform() = default;
  Transform(const Transform&) = default;
  Transform& operator=(const Transform& other);  // copies the local values and keeps its own parent

  Vec3 worldPosition() const;
  Quat worldRotation() const;
  Vec3 worldScale() const;  // the product of the scales, per axis
  Mat4 worldMatrix() const;
  Vec3 toWorld(Vec3 local) const;
  Vec3 toLocal(Vec3 world) const;

  void setWorldPosition(Vec3 position);
  void setWorldRotation(Quat rotation);
  void setWorldScale(Vec3 scale);

  // Euler angles in degrees. They read back in [0, 360).
  Vec3 euler() const { return eulerFromRotation(rotation); }
  void setEuler(Vec3 degrees) { rotation = rotationFromEuler(degrees); }
  Vec3 worldEuler() const { return eulerFromRotation(worldRotation()); }

  Vec3 forward() const { return worldRotation() * engine::forward; }
  Vec3 right() const { return worldRotation() * engine::right; }

  // Points forward at `target`, without roll. Does nothing if `target` is the transform's own position.
  void lookAt(Vec3 target);

 private:
  friend class Object;
  const Transform* parent_ = nullptr;
};

}  // namespace engine
