// The rectangle of an object on the canvas, in canvas units, with x to the right and y up. Anchors are fractions
// of the parent's rectangle. If both anchors are equal, `size` is the size and `position` is the offset from the
// anchor to the pivot. If they differ, the rectangle is stretched between them and `size` is added. An object on
// the canvas has exactly one Element; its Transform is not used.
//
// Setting an unchanged value costs nothing; any other change is laid out before the next draw. rect(), toCanvas()
// and toLocal() return the result of the last layout; call Canvas::layout() to update it immediately.
#pragma once

#include "engine/canvas/canvas_part.h"
#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"

namespace engine {

// A 2D affine transform: rotation, scale and translation.
struct Placement {
  Vec2 x{1, 0};
  Vec2 y{0, 1};
  Vec2 origin{0, 0};
  Vec2 operator()(Vec2 p) const { return x * p.x + y * p.y + origin; }
  Placement operator*(const Placement& inner) const;
  bool invert(Vec2 p, Vec2& into) const;  // returns false if the scale is 0
  bool isUpright() const { return x.y == 0 && y.x == 0 && x.x > 0 && y.y > 0; }
  float scale() const;  // the larger of the two axis scales
  friend bool operator==(const Placement&, const Placement&) = default;
};

class Element final : public CanvasPart {
 public:
  Vec2 anchorMin() const { return anchorMin_; }
  Vec2 anchorMax() const { return anchorMax_; }
  Vec2 pivot() const { return pivot_; }
  Vec2 position() const { return position_; }
  Vec2 size() const { return size_; }  // as set; rect() has the actual size
  Vec2 scale() const { return scale_; }
  float rotation() const { return rotation_; }  // degrees, counterclockwise
  float alpha() const { return alpha_; }        // also applies to all descendants

  void setAnchors(Vec2 min, Vec2 max) { change(anchorMin_, min), change(anchorMax_, max); }
  void setPivot(Vec2 pivot) { change(pivot_, pivot); }
  void setPosition(Vec2 position) { change(position_, position); }
  void setSize(Vec2 size) { change(size_, size); }
  void setScale(Vec2 scale) { change(scale_, scale); }
  void setRotation(float degrees) { change(rotation_, degrees); }
  void setAlpha(float alpha) { change(alpha_, alpha); }

  // A second scale, for an element that stands for something in the world and shrinks with its distance. It is
  // separate so that clips and tweens can animate scale() meanwhile.
  float perspective() const { return perspective_; }
  void setPerspective(float factor) { change(perspective_, factor); }

  // In local space, where the pivot is at (0, 0).
  Rect rect() const { return rect_; }
  const Placement& toCanvas() const { return toCanvas_; }
  bool toLocal(Vec2 canvas, Vec2& local) const { return toCanvas_.invert(canvas, local); }
  float drawnAlpha() const { return drawnAlpha_; }

  static const Fields& fields();

 private:
  friend class LayerLayout;
  void join(LayerEntry& entry) override;
  template <class T>
  void change(T& field, T value) {
    if (field == value) return;
    field = value;
    markChanged();
  }

  Vec2 anchorMin_{0.5f, 0.5f};
  Vec2 anchorMax_{0.5f, 0.5f};
  Vec2 pivot_{0.5f, 0.5f};
  Vec2 position_{0, 0};
  Vec2 size_{100, 100};
  Vec2 scale_{1, 1};
  float rotation_ = 0;
  float alpha_ = 1;
  float perspective_ = 1;

  Rect rect_;
  Placement toCanvas_;
  float drawnAlpha_ = 1;
  bool isLaidOut_ = false;
};

}  // namespace engine
