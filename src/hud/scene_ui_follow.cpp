#include "hud/scene_ui_follow.h"

#include "engine/data/fields.h"
#include "engine/scene/object.h"

namespace game {

// Actors lean back to face the camera, so the offset is rotated to keep the bar above the visible head.
void SceneUIFollow::lateFrame() {
  if (!actor) return;
  const engine::Transform& followed = actor->transform;
  const engine::Vec3 rotated = rotate ? followed.worldRotation() * offset : offset;
  object().transform.setWorldPosition(followed.worldPosition() + rotated);
}

const engine::Fields& SceneUIFollow::fields() {
  static const engine::Fields list = engine::Fields::of<SceneUIFollow>({
      {"rotate", &SceneUIFollow::rotate, "the offset rotates with the followed actor"},
  });
  return list;
}

}  // namespace game
