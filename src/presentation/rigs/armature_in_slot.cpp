#include "presentation/rigs/armature_in_slot.h"

#include <cmath>

#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "presentation/rigs/rig_animation_controller.h"

namespace game {

void ArmatureInSlot::lateFrame() {
  const engine::Object* parent = object().parent();
  const auto* carrier = parent ? parent->getInParents<RigAnimationController>() : nullptr;
  if (!carrier) return;
  const engine::Armature& armature = carrier->armature();
  const int index = armature.data().slot(slot);
  if (index < 0) return;
  const glm::mat3& bone = armature.transform(armature.data().slots[static_cast<std::size_t>(index)].bone);
  engine::Transform& place = object().transform;
  place.position = {bone[2].x, bone[2].y, 0};
  place.rotation = engine::rotationFromEuler({0, 0, glm::degrees(std::atan2(bone[0].y, bone[0].x))});
  place.scale = {std::hypot(bone[0].x, bone[0].y), std::hypot(bone[1].x, bone[1].y), 1};
}

const engine::Fields& ArmatureInSlot::fields() {
  static const engine::Fields list = engine::Fields::of<ArmatureInSlot>({
      {"slot", &ArmatureInSlot::slot, "the slot of the armature above it", {.required = true}},
  });
  return list;
}

}  // namespace game
