#include "presentation/rigs/armature_graphic.h"

#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "presentation/rigs/rig_animation_controller.h"

namespace game {

void ArmatureGraphic::build(engine::GraphicMesh& mesh, engine::Rect rect, float,
                            const engine::CanvasTools&) const {
  const auto* controller = object().get<RigAnimationController>();
  if (!controller) return;
  constexpr float size = 1 / engine::ArmatureData::unit;
  pieces_.build(controller->armature(),
                {.origin = {rect.x + rect.width / 2, rect.y, 0},
                 .x = {size, 0, 0},
                 .y = {0, size, 0},
                 .right = {1, 0, 0},
                 .up = {0, 1, 0}},
                controller->edgeLight());
  mesh.begin({.texture = controller->armature().data().page.get()});
  mesh.vertices.insert(mesh.vertices.end(), pieces_.vertices().begin(), pieces_.vertices().end());
  mesh.indices.insert(mesh.indices.end(), pieces_.indices().begin(), pieces_.indices().end());
}

const engine::Fields& ArmatureGraphic::fields() {
  static const engine::Fields list = engine::Fields::of<ArmatureGraphic>(
      {{"touchable", &ArmatureGraphic::touchable, "receives touches and clicks"}});
  return list;
}

}  // namespace game
