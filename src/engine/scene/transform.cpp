/*
 * Converts between local and world space by walking up the chain of parents. At each step a point
 * is scaled, rotated and then moved; toLocal() undoes this in the reverse order, from the topmost
 * parent down. The world setters store values relative to the parent.
 */
#include "engine/scene/transform.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {

// Divides per axis. A zero scale cannot be inverted and gives zero.
static Vec3 divided(Vec3 v, Vec3 by) {
  return {by.x == 0 ? 0 : v.x / by.x, by.y == 0 ? 0 : v.y / by.y, by.z == 0 ? 0 : v.z / by.z};
}

// Leaves parent_ alone, so assigning a template's placement does not detach an object from its
// parent.
Transform& Transform::operator=(const Transform& other) {
  position = other.position;
  rotation = other.rotation;
  scale = other.scale;
  return *this;
}

Vec3 Transform::worldPosition() const { return parent_ ? parent_->toWorld(position) : position; }

Quat Transform::worldRotation() const { return parent_ ? parent_->worldRotation() * rotation : rotation; }

Vec3 Transform::worldScale() const { return parent_ ? parent_->worldScale() * scale : scale; }

Mat4 Transform::worldMatrix() const {
  // Moving the axes and the origin up the chain is much cheaper than a product of matrices for each parent.
  glm::mat3 axes(1);
  Vec3 origin(0);
  for (const Transform* step = this; step; step = step->parent_) {
    // Without rotation and scale only the position matters, so the matrix work is skipped.
    if (step->rotation != Quat(1, 0, 0, 0) || step->scale != Vec3(1)) {
      glm::mat3 own = glm::mat3_cast(step->rotation);
      for (int i = 0; i < 3; ++i) own[i] *= step->scale[i];
      axes = own * axes;
      origin = own * origin;
    }
    origin += step->position;
  }
  Mat4 matrix(axes);
  matrix[3] = Vec4(origin, 1);
  return matrix;
}

Vec3 Transform::toWorld(Vec3 local) const {
  // With position 10, scale 2 and no rotation, a local 1 becomes 12 on that axis, and toLocal()
  // gives (12 - 10) / 2 = 1.
  const Vec3 inParent = position + rotation * (scale * local);
  return parent_ ? parent_->toWorld(inParent) : inParent;
}

Vec3 Transform::toLocal(Vec3 world) const {
  const Vec3 inParent = parent_ ? parent_->toLocal(world) : world;
  return divided(glm::inverse(rotation) * (inParent - position), scale);
}

void Transform::setWorldPosition(Vec3 world) { position = parent_ ? parent_->toLocal(world) : world; }

void Transform::setWorldRotation(Quat world) {
  // The parent's rotation is applied from the left, so its inverse must stand there too.
  rotation = parent_ ? glm::inverse(parent_->worldRotation()) * world : world;
}

// Under a parent with world scale 4, a wanted 2 is stored as 0.5.
void Transform::setWorldScale(Vec3 world) { scale = parent_ ? divided(world, parent_->worldScale()) : world; }

void Transform::lookAt(Vec3 target) {
  const Vec3 direction = target - worldPosition();
  // A target at the object's own position gives no direction, so the rotation stays.
  if (direction != Vec3(0)) setWorldRotation(rotationTowards(direction));
}

}  // namespace engine
