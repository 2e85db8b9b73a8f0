// The ribbon behind a fast-moving object, built from the object's past positions. It fades by the time passed to
// advance(), so it freezes while game time is stopped. Drawn by addTrail().
#pragma once

#include <vector>

#include "engine/core/curve.h"
#include "engine/particles/material.h"
#include "engine/particles/ranges.h"
#include "engine/particles/sprite_atlas.h"

namespace engine {

struct Mesh;

struct TrailDef : Material {
  static const Fields& fields();
  Vec3 at{0, 0, 0};  // in the object's space
  float time = 0.3f;
  float width = 0.3f;
  Curve widths = Curve::linear(1, 0);  // `widths` and `colors` run from the head to the tail
  ColorRamp colors;
};

class Trail {
 public:
  explicit Trail(const TrailDef& def) : def_(&def) {}

  void clear() { points_.clear(); }
  void advance(float seconds, const Mat4& object);

  struct Point {
    Vec3 position{0, 0, 0};
    float age = 0;
  };
  const std::vector<Point>& points() const { return points_; }  // the head is last
  const TrailDef& def() const { return *def_; }

 private:
  const TrailDef* def_;
  std::vector<Point> points_;
};

void addTrail(Mesh& mesh, const Trail& trail, Vec3 viewDirection, const SpriteAtlas::Cell& cell);

}  // namespace engine
