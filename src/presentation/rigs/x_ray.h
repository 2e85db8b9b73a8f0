// Keeps figures recognisable where they overlap, in four steps:
// - A figure in front of another gets a dark contour, which sets it off.
// - A figure that is partly covered, by a figure or a prop, gets a contour in its team's colour.
// - A figure that is nearly hidden shows through: that contour and a translucent copy, its ghost, are drawn over
//   the whole world.
// - A hero in a pile of figures shows through last, or the ghosts of the others would hide him.
// Each step fades in with the overlap, so nothing is remembered between frames.
#pragma once

#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/rig/armature_mesh.h"
#include "engine/world/render_queue.h"

namespace game {

struct XRay {
  static const engine::Fields& fields();
  engine::Color contour{1, 0.36f, 0.42f, 1};
  float hiddenFrom = 0.42f;
  float opacity = 0.85f;
  float overScenery = 0;
};

class XRayPass {
 public:
  struct Figure {
    const engine::Armature* armature = nullptr;
    engine::RigPlane plane;
    engine::RenderQueue::PieceId piece{};
    XRay look;
    float covered = 0;  // the fraction that is hidden; set by draw()
  };
  void add(const Figure& figure);

  // Draws the added figures and forgets them. Call it when everything upright is in the queue.
  void draw(engine::RenderQueue& queue);

 private:
  void drawContour(const Figure& figure, float inFront, engine::RenderQueue& queue);
  void drawHidden(const Figure& figure, engine::RenderQueue& queue);
  void showThrough(const Figure& figure, float opacity, float strength, engine::RenderQueue& queue);
  void drawGhost(const Figure& figure, float opacity, engine::RenderQueue& queue);
  void submit(const Figure& figure, engine::Stencil stencil, engine::RenderQueue& queue) const;

  std::vector<Figure> figures_;
  engine::ArmatureMesh mesh_;
};

}  // namespace game
