// The ribbon that something fast draws behind itself. It remembers where its object was; how fast that fades is
// decided by whoever advances it, so that it stands still while time does. Drawn by addTrail().
#pragma once

#include <vector>

#include "engine/particles/material.h"
#include "engine/particles/ranges.h"
#include "engine/particles/strip.h"

namespace engine {

struct TrailDef : Material {
  static const Fields& fields();
  Vec3 at{0, 0, 0};  // in the object's space
  float time = 0.3f;
  float width = 0.3f;
  Curve widths = Curve::linear(1, 0);  // both from the head to the end
  ColorRamp colors;
};

class Trail {
 public:
  explicit Trail(const TrailDef& def) : def_(&def) {}

  void clear() { points_.clear(); }
  void advance(float seconds, const Mat4& object);

  struct Point {
    Vec3 place{0, 0, 0};
    float age = 0;
  };
  const std::vector<Point>& points() const { return points_; }  // the head last
  const TrailDef& def() const { return *def_; }

 private:
  const TrailDef* def_;
  std::vector<Point> points_;
};

void addTrail(Mesh& mesh, const Trail& trail, Vec3 sight, const SpriteAtlas::Cell& cell);

}  // namespace engine
