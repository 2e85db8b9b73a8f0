// Where an object stands in the world: its place, turn and scale relative to its parent. World values are
// worked out on demand by walking up (trees are a few steps deep), so nothing can be out of date.
// A world turn is the product of the local turns and ignores scale.
#pragma once

#include "engine/core/math.h"

namespace engine {

class Transform {
 public:
  Vec3 position{0, 0, 0};
  Quat turn = noTurn;
  Vec3 scale{1, 1, 1};

  Transform() = default;
  Transform(const Transform&) = default;
  Transform& operator=(const Transform& other);  // the place only; each keeps its own parent

  const Transform* parent() const { return parent_; }

  Vec3 worldPosition() const;
  Quat worldTurn() const;
  Vec3 worldScale() const;  // the product of the scales, axis by axis
  Mat4 worldMatrix() const;
  Vec3 toWorld(Vec3 local) const;
  Vec3 toLocal(Vec3 world) const;

  void setWorldPosition(Vec3 position);
  void setWorldTurn(Quat turn);
  void setWorldScale(Vec3 scale);

  // Degrees, read back in [0, 360).
  Vec3 euler() const { return eulerFromTurn(turn); }
  void setEuler(Vec3 degrees) { turn = turnFromEuler(degrees); }
  Vec3 worldEuler() const { return eulerFromTurn(worldTurn()); }

  Vec3 forward() const { return worldTurn() * engine::forward; }
  Vec3 right() const { return worldTurn() * engine::right; }

  // Forward points to `target`, the head is up. Looking at one's own place changes nothing.
  void lookAt(Vec3 target);

 private:
  friend class Object;
  const Transform* parent_ = nullptr;
};

}  // namespace engine
