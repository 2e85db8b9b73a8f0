// Shows the puppet of the component "Armature" beside it on the canvas, standing on the middle of its element's
// lower edge. One length of a puppet is a canvas unit there; the element's scale makes it larger. The colours are
// those of the puppet.
#pragma once

#include "engine/canvas/graphic.h"
#include "engine/rig/armature_mesh.h"

namespace game {

class ArmatureGraphic final : public engine::Graphic {
 public:
  void lateFrame() override { markChanged(); }
  void build(engine::GraphicMesh& mesh, engine::Rect place, float pixels,
             const engine::CanvasTools& tools) const override;
  static const engine::Fields& fields();

 private:
  mutable engine::ArmatureMesh pieces_;
};

}  // namespace game
