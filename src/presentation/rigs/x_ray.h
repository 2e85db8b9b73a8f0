// Keeps living figures recognisable where they overlap:
// - A hero has a light contour that nobody else has, and is drawn over everything else in the world. Only a giant,
//   who is found anyway, stays at his place among the others, so that he hides nobody who stands in front of him.
// - A monster that touches a figure behind it, or stands on a warning, gets a dark contour, which parts the two.
// - A monster that is nearly hidden, by a figure or a prop, shows through: a contour in its team's colour and a
//   translucent copy, its ghost, are drawn over the whole world.
// All this follows from the overlap, so nothing is remembered between frames.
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
  bool isHero = false;
};

class XRayPass {
 public:
  struct Figure {
    const engine::Armature* armature = nullptr;
    engine::RigPlane plane;
    engine::Vec3 sortedAt{0, 0, 0};        // the position with which it was added to the queue
    engine::RenderQueue::PieceId piece{};  // None for a hero who is drawn over everything
    engine::Rect bulk{};                   // on the screen: see bulkOnScreen
    XRay look;
    bool isOnWarning = false;
  };
  void add(const Figure& figure);

  // Moves a position for depth sorting, of something that fills `bulk` on the screen, behind all figures that
  // touch it.
  engine::Vec3 behindFigures(engine::Vec3 at, engine::Rect bulk, const engine::RenderQueue& queue) const;

  // Call it when everything that can hide a figure is in the queue.
  void draw(engine::RenderQueue& queue);
  void clear() { figures_.clear(); }

 private:
  void drawGap(const Figure& figure, float strength, engine::RenderQueue& queue);
  void drawHidden(const Figure& figure, float hidden, engine::RenderQueue& queue);
  void drawHero(const Figure& figure, engine::RenderQueue& queue);
  void submit(const Figure& figure, engine::Stencil stencil, engine::RenderQueue& queue) const;

  std::vector<Figure> figures_;
  engine::ArmatureMesh mesh_;
};

}  // namespace game
