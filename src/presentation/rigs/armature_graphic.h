// Draws the "Armature" component of the same object on the canvas, with its feet at the centre of the element's
// lower edge. One unit of the armature file is one canvas unit; scale the element to enlarge it. It uses the
// armature's colours.
#pragma once

#include "engine/canvas/graphic.h"
#include "engine/rig/armature_mesh.h"

namespace game {

class ArmatureGraphic final : public engine::Graphic {
 public:
  void lateFrame() override { markChanged(); }
  void build(engine::GraphicMesh& mesh, engine::Rect rect, float pixels,
             const engine::CanvasTools& tools) const override;
  static const engine::Fields& fields();

 private:
  mutable engine::ArmatureMesh pieces_;
};

}  // namespace game
