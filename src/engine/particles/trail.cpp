#include "engine/particles/trail.h"

namespace engine {

const Fields& TrailDef::fields() {
  using D = TrailDef;
  static const Fields list = Fields::of<D, Material>({
      {"at", &D::at, "where it begins, in the object's space"},
      {"time", &D::time, "seconds until a place is forgotten", {.min = 0.01}},
      {"width", &D::width, "in world units", {.min = 0}},
      {"widths", &D::widths, "by which the width is multiplied, from its head (0) to its end (1)", {.min = 0}},
      {"colors", &D::colors, "from its head to its end"},
  });
  return list;
}

void Trail::advance(float seconds, const Mat4& object) {
  constexpr float shortest = 0.05f;  // a nearer place takes the head's
  for (Point& point : points_) point.age += seconds;
  std::erase_if(points_, [this](const Point& point) { return point.age >= def_->time; });

  const Point head{.place = Vec3(object * Vec4(def_->at, 1))};
  const bool isNear =
      points_.size() > 1 && glm::distance(points_[points_.size() - 2].place, head.place) < shortest;
  if (isNear)
    points_.back() = head;
  else
    points_.push_back(head);
}

void addTrail(Mesh& mesh, const Trail& trail, Vec3 sight, const SpriteAtlas::Cell& cell) {
  const std::vector<Trail::Point>& points = trail.points();
  const TrailDef& def = trail.def();
  const auto pointAt = [&](std::size_t i) {
    const Vec3 direction = points[std::min(i + 1, points.size() - 1)].place - points[i > 0 ? i - 1 : 0].place;
    const float share = points[i].age / def.time;
    const Vec3 edge = stripEdge(direction, sight, def.width * def.widths.at(share));
    return StripPoint{.lower = points[i].place - edge,
                      .upper = points[i].place + edge,
                      .along = 1 - share,
                      .color = def.colors.at(share)};
  };
  for (std::size_t i = 1; i < points.size(); ++i) addStrip(mesh, pointAt(i - 1), pointAt(i), cell);
}

}  // namespace engine
