/*
 * Records where an object has been and turns the points into a ribbon. Trail::advance() ages the
 * points, drops the expired ones and puts the current position last, so they stay ordered from old
 * to new. addTrail() then joins neighbours with strips, and draws nothing for fewer than two
 * points.
 */
#include "engine/particles/trail.h"
#include "engine/data/fields.h"
#include "engine/particles/mesh.h"
#include "engine/particles/strip.h"

namespace engine {

const Fields& TrailDef::fields() {
  using D = TrailDef;
  static const Fields list = Fields::of<D, Material>({
      {"at", &D::at, "where it begins, in the object's space"},
      {"time", &D::time, "seconds until a point of the trail expires", {.min = 0.01}},
      {"width", &D::width, "in world units", {.min = 0}},
      {"widths", &D::widths, "width multiplier from the head (0) to the tail (1)", {.min = 0}},
      {"colors", &D::colors, "colour from the head to the tail"},
  });
  return list;
}

void Trail::advance(float seconds, const Mat4& object) {
  constexpr float shortest = 0.05f;  // a closer point replaces the head instead of being added
  for (Point& point : points_) point.age += seconds;
  std::erase_if(points_, [this](const Point& point) { return point.age >= def_->time; });

  const Point head{.position = Vec3(object * Vec4(def_->at, 1))};
  // Measures from the point before the head. Measured from the head itself, a slow object would
  // replace it forever and leave no trail. With points at 0 and 0.03, a position at 0.04 replaces
  // the second, and one at 0.06 is then added.
  const bool isNear =
      points_.size() > 1 && glm::distance(points_[points_.size() - 2].position, head.position) < shortest;
  if (isNear)
    points_.back() = head;
  else
    points_.push_back(head);
}

void addTrail(Mesh& mesh, const Trail& trail, Vec3 viewDirection, const SpriteAtlas::Cell& cell) {
  const std::vector<Trail::Point>& points = trail.points();
  const TrailDef& def = trail.def();
  const auto pointAt = [&](std::size_t i) {
    // The direction spans both neighbours, or one at the ends, so two strips share the same edge
    // where they meet.
    const Vec3 direction =
        points[std::min(i + 1, points.size() - 1)].position - points[i > 0 ? i - 1 : 0].position;
    const float fraction = points[i].age / def.time;
    const Vec3 edge = stripEdge(direction, viewDirection, def.width * def.widths.at(fraction));
    return StripPoint{.lower = points[i].position - edge,
                      .upper = points[i].position + edge,
                      .along = 1 - fraction,
                      .color = def.colors.at(fraction)};
  };
  for (std::size_t i = 1; i < points.size(); ++i) addStrip(mesh, pointAt(i - 1), pointAt(i), cell);
}

}  // namespace engine
