// A plain shape in the world, for the placeholders of tools: a box, or a sphere of the width of its x.
#pragma once

#include <cmath>

#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "tools/host/overlay_view.h"

namespace game {

class PlainShape final : public OverlayView {
 public:
  engine::Vec3 size{1, 1, 1};
  engine::Color color{0.8f, 0.8f, 0.8f, 1};
  bool isSphere = false;

  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<PlainShape>({
        {"size", &PlainShape::size, "of the box, or the diameter of the sphere"},
        {"color", &PlainShape::color, "its colour"},
        {"isSphere", &PlainShape::isSphere, "a sphere instead of a box"},
    });
    return list;
  }

 private:
  // A quarter turn swaps the box's sides; other turns don't show.
  void draw(engine::Gizmos& gizmos) override {
    const engine::Transform& place = object().transform;
    const engine::Vec3 scale = place.worldScale();
    gizmos.color = color;
    if (isSphere) return gizmos.sphere(place.worldPosition(), size.x * scale.x / 2);
    const bool isTurned = std::abs(place.forward().x) > 0.7f;
    const engine::Vec3 turned = isTurned ? engine::Vec3(size.z, size.y, size.x) : size;
    gizmos.box(place.worldPosition(), turned * scale);
  }
};

}  // namespace game
