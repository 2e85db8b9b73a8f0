// The place of something on the canvas, in canvas units, x to the right, y up. Anchors are shares of the parent's
// rectangle: where both are equal, `size` is the size and `position` leads from the anchor to the pivot; where
// they differ, the rectangle is stretched between them and `size` is added. An object on the canvas has exactly
// one Element; its Transform is not used.
//
// Setting what already is costs nothing; any other change is laid out before the next draw. What rect(),
// toCanvas() and toLocal() answer is worked out by the last layout: Canvas::layout() brings it up to date at once.
#pragma once

#include "engine/canvas/canvas_part.h"
#include "engine/core/math.h"
#include "engine/data/fields.h"

namespace engine {

// A flat placement: turn, scale and move.
struct Placement {
  Vec2 x{1, 0};
  Vec2 y{0, 1};
  Vec2 origin{0, 0};
  Vec2 operator()(Vec2 p) const { return x * p.x + y * p.y + origin; }
  Placement operator*(const Placement& inner) const;
  bool invert(Vec2 p, Vec2& into) const;  // false when the placement is flat (a scale of 0)
  bool isUpright() const { return x.y == 0 && y.x == 0 && x.x > 0 && y.y > 0; }
  float scale() const;  // the larger one of both axes
  friend bool operator==(const Placement&, const Placement&) = default;
};

class Element final : public CanvasPart {
 public:
  Vec2 anchorMin() const { return anchorMin_; }
  Vec2 anchorMax() const { return anchorMax_; }
  Vec2 pivot() const { return pivot_; }
  Vec2 position() const { return position_; }
  Vec2 size() const { return size_; }  // as set; the real one is rect()'s
  Vec2 scale() const { return scale_; }
  float rotation() const { return rotation_; }  // degrees, against the clock
  float alpha() const { return alpha_; }        // for all below as well

  void setAnchors(Vec2 min, Vec2 max) { change(anchorMin_, min), change(anchorMax_, max); }
  void setPivot(Vec2 pivot) { change(pivot_, pivot); }
  void setPosition(Vec2 position) { change(position_, position); }
  void setSize(Vec2 size) { change(size_, size); }
  void setScale(Vec2 scale) { change(scale_, scale); }
  void setRotation(float degrees) { change(rotation_, degrees); }
  void setAlpha(float alpha) { change(alpha_, alpha); }

  // Around its own pivot, which is at (0, 0).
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

  Rect rect_;
  Placement toCanvas_;
  float drawnAlpha_ = 1;
  bool isLaidOut_ = false;
};

}  // namespace engine
