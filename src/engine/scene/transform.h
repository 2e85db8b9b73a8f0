// Where an object stands in the world: its place, turn and scale relative to its parent. World values are
// worked out on demand by walking up (trees are a few steps deep), so nothing can be out of date.
// A world turn is the product of the local turns and ignores scale.
#pragma once

#include "engine/core/math.h"

namespace engine {

class Transform {
 public:
  Vec3 position{0, 0, 0};
  Quat turn = identityRotation;
  Vec3 scale{1, 1, 1};

  Transform() = default;
  Transform(const Transform&) = default;
  Transform& operator=(const Transform& other);  // the place only; each keeps its own parent

  const Transform* parent() const { return parent_; }

  Vec3 worldPosition() const;
  Quat worldRotation() const;
  Vec3 worldScale() const;  // the product of the scales, axis by axis
  Mat4 worldMatrix() const;
  Vec3 toWorld(Vec3 local) const;
  Vec3 toLocal(Vec3 world) const;

  void setWorldPosition(Vec3 position);
  void setWorldRotation(Quat turn);
  void setWorldScale(Vec3 scale);

  // Degrees, read back in [0, 360).
  Vec3 euler() const { return eulerFromRotation(turn); }
  void setEuler(Vec3 degrees) { turn = rotationFromEuler(degrees); }
  Vec3 worldEuler() const { return eulerFromRotation(worldRotation()); }

  Vec3 forward() const { return worldRotation() * engine::forward; }
  Vec3 right() const { return worldRotation() * engine::right; }

  // Forward points to `target`, the head is up. Looking at one's own place changes nothing.
  void lookAt(Vec3 target);

 private:
  friend class Object;
  const Transform* parent_ = nullptr;
};

}  // namespace engine
