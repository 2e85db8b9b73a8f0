#include "engine/canvas/element.h"

#include <cmath>

#include "engine/canvas/layer_layout.h"

namespace engine {

Placement Placement::operator*(const Placement& inner) const {
  return {x * inner.x.x + y * inner.x.y, x * inner.y.x + y * inner.y.y, (*this)(inner.origin)};
}

bool Placement::invert(Vec2 p, Vec2& into) const {
  const float area = x.x * y.y - x.y * y.x;
  if (std::abs(area) < 1e-9f) return false;
  const Vec2 d = p - origin;
  into = Vec2(d.x * y.y - d.y * y.x, d.y * x.x - d.x * x.y) / area;
  return true;
}

float Placement::scale() const {
  const float wide = x.x * x.x + x.y * x.y;
  const float high = y.x * y.x + y.y * y.y;
  return std::sqrt(std::max(wide, high));
}

void Element::join(LayerEntry& entry) { entry.element = this; }

const Fields& Element::fields() {
  static const Fields list = Fields::of<Element>({
      {"anchorMin", &Element::anchorMin_, "the lower left anchor, as shares of the parent's rectangle"},
      {"anchorMax", &Element::anchorMax_, "the upper right anchor"},
      {"pivot", &Element::pivot_, "the point of its own rectangle that is placed, turned and scaled around"},
      {"position", &Element::position_, "from the anchor to the pivot; in a row or list, out of its place there"},
      {"size", &Element::size_, "the size, or what is added to the room between two anchors"},
      {"scale", &Element::scale_, "for all below as well"},
      {"rotation", &Element::rotation_, "degrees, against the clock"},
      {"alpha", &Element::alpha_, "for all below as well", {.min = 0, .max = 1}},
  });
  return list;
}

}  // namespace engine
