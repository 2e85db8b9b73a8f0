#include "hud/scene_ui_follow.h"

#include "engine/scene/object.h"

namespace game {

// Bodies lean back to face the camera: the bar stays above the head that is seen.
void SceneUIFollow::lateFrame() {
  if (!actor) return;
  const engine::Transform& followed = actor->transform;
  const engine::Vec3 turned = rotate ? followed.worldRotation() * offset : offset;
  object().transform.setWorldPosition(followed.worldPosition() + turned);
}

const engine::Fields& SceneUIFollow::fields() {
  static const engine::Fields list = engine::Fields::of<SceneUIFollow>({
      {"rotate", &SceneUIFollow::rotate, "it leans back with whom it follows"},
  });
  return list;
}

}  // namespace game
