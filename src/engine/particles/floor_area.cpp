#include "engine/particles/floor_area.h"

#include <cmath>
#include <limits>

#include "engine/data/fields.h"
#include "engine/particles/mesh.h"

namespace engine {
namespace {

// The area's polygon on the ground, in world units relative to its object. The fill grows from the centre of a
// circle, from the tip of an arc, and along the length of a rectangle.
struct AreaOutline {
  static constexpr int most = 66;
  std::array<Vec2, most> points;
  int count = 0;
  bool growsInLength = false;
  Vec2 origin{0, 0};
  int frontBegin = 0, frontEnd = 0;  // the points of the edge that moves as the area fills

  void add(Vec2 point) { points[static_cast<std::size_t>(count++)] = point; }
  Vec2 at(int i) const { return points[static_cast<std::size_t>((i + count) % count)]; }
  // Returns the point's position when the area is filled to this fraction.
  Vec2 at(int i, float fraction) const {
    const Vec2 way = at(i) - origin;
    return origin + (growsInLength ? Vec2(way.x, way.y * fraction) : way * fraction);
  }
  // Returns the inward miter vector at a point, scaled so that a band of width 1 keeps its width around the
  // corner.
  Vec2 inward(int i) const {
    const Vec2 before = normalized(at(i) - at(i - 1)), after = normalized(at(i + 1) - at(i));
    const Vec2 middle = normalized(Vec2(before.y, -before.x) + Vec2(after.y, -after.x));
    return middle / std::max(0.3f, glm::dot(middle, Vec2(after.y, -after.x)));
  }
};

// Returns the fewest straight edges with which an arc looks round. A multiple of 4 puts corners on its axes.
int stepsFor(float degrees, float radius) {
  constexpr float mostError = 0.008f;  // between an edge and the arc, in world units; a third of a pixel
  const float step = std::sqrt(8 * mostError / radius);
  const int quarter = static_cast<int>(std::ceil(glm::radians(degrees) / step / 4));
  return std::clamp(4 * quarter, 4, AreaOutline::most - 2);
}

AreaOutline outlineOf(const FloorAreaDef& def, Vec2 scale) {
  AreaOutline outline;
  if (def.shape == AreaShape::Rect) {
    const float near = def.isCentered ? -0.5f : 0.0f;
    outline.origin = Vec2(0, near) * scale;
    outline.growsInLength = true;
    for (const Vec2 corner : {Vec2(-0.5f, near), Vec2(-0.5f, near + 1), Vec2(0.5f, near + 1), Vec2(0.5f, near)})
      outline.add(corner * scale);
    outline.frontBegin = 1, outline.frontEnd = 3;
    return outline;
  }
  const bool isWhole = def.shape == AreaShape::Circle || def.angle >= 360;
  const float angle = isWhole ? 360 : def.angle;
  const int steps = stepsFor(angle, std::max(scale.x, scale.y));
  if (!isWhole) outline.add({0, 0});
  outline.frontBegin = outline.count;
  for (int i = 0; i < steps + (isWhole ? 0 : 1); ++i) {
    const Vec3 point = rotateAboutUp(forward, angle * (static_cast<float>(i) / static_cast<float>(steps) - 0.5f));
    outline.add(Vec2(point.x, point.z) * scale);
  }
  outline.frontEnd = outline.count + (isWhole ? 1 : 0);
  return outline;
}

Color faded(Color color, float alpha) { return {color.r, color.g, color.b, color.a * alpha}; }

Color darkened(Color color, float light) { return {color.r * light, color.g * light, color.b * light, color.a}; }

// Returns the two ends of the line across a convex outline on which x + y is `sum`.
std::array<Vec2, 2> diagonalOf(const AreaOutline& outline, float sum) {
  std::array<Vec2, 2> ends{};
  for (int i = 0; i < outline.count; ++i) {
    const Vec2 from = outline.at(i), to = outline.at(i + 1);
    const float before = from.x + from.y - sum, after = to.x + to.y - sum;
    if ((before < 0) != (after < 0)) ends[before < 0 ? 0 : 1] = glm::mix(from, to, before / (before - after));
  }
  return ends;
}

// A warning can be seen in its first frame, and reaches its full opacity soon after.
float opacityAt(float age) { return std::min(1.0f, 0.8f + age / 0.4f); }

Vec2 scaleOnGround(const Mat4& object) { return {glm::length(Vec3(object[0])), glm::length(Vec3(object[2]))}; }

class AreaMesh {
 public:
  AreaMesh(Mesh& mesh, const AreaOutline& outline, const Mat4& object)
      : mesh_(mesh),
        outline_(outline),
        middle_(object[3]),
        x_(normalized(projectToGround(Vec3(object[0])))),
        z_(normalized(projectToGround(Vec3(object[2])))) {}

  // Fills the area to this fraction, with a gradient from the origin to the edge.
  void fill(float fraction, Color origin, Color edge) {
    const std::uint32_t center = add(outline_.origin, origin);
    std::uint32_t last = add(outline_.at(-1, fraction), edge);
    for (int i = 0; i < outline_.count; ++i) {
      const std::uint32_t next = add(outline_.at(i, fraction), edge);
      mesh_.addTriangle(center, last, next);
      last = next;
    }
  }

  // Lays diagonal stripes with soft edges over a convex area.
  void hatch(Color color) {
    constexpr float period = 0.8f, width = 0.26f, soft = 0.04f;
    float least = std::numeric_limits<float>::max(), most = -least;
    for (int i = 0; i < outline_.count; ++i) {
      const float sum = outline_.at(i).x + outline_.at(i).y;
      least = std::min(least, sum), most = std::max(most, sum);
    }
    for (float start = least + period / 2; start + width + soft < most; start += period) {
      std::uint32_t last[2] = {0, 0};
      for (const float across : {-soft, 0.0f, width, width + soft}) {
        const auto [from, to] = diagonalOf(outline_, start + across);
        const Color shade = faded(color, across < 0 || across > width ? 0 : 1);
        const std::uint32_t next[2] = {add(from, shade), add(to, shade)};
        if (across >= 0) mesh_.addQuad({last[0], next[0], next[1], last[1]});
        last[0] = next[0], last[1] = next[1];
      }
    }
  }

  // One side of a band that runs along the outline. `inward` is its distance from the outline.
  struct Side {
    float inward;
    Color color;
  };
  void band(int begin, int end, float fraction, Side outer, Side inner) {
    std::uint32_t last[2] = {0, 0};
    for (int i = begin; i < end; ++i) {
      const Vec2 point = outline_.at(i, fraction), inward = outline_.inward(i);
      const std::uint32_t next[2] = {add(point + inward * outer.inward, outer.color),
                                     add(point + inward * inner.inward, inner.color)};
      if (i > begin) mesh_.addQuad({last[0], next[0], next[1], last[1]});
      last[0] = next[0], last[1] = next[1];
    }
  }

  // A line just inside the outline. It ends in thin fading bands for anti-aliasing.
  void line(int begin, int end, float fraction, float width, Color color) {
    constexpr float soft = 0.018f;
    band(begin, end, fraction, {-soft, faded(color, 0)}, {0, color});
    band(begin, end, fraction, {0, color}, {width, color});
    band(begin, end, fraction, {width, color}, {width + soft, faded(color, 0)});
  }

 private:
  std::uint32_t add(Vec2 at, Color color) {
    return mesh_.add(middle_ + x_ * at.x + z_ * at.y, {0, 0}, packColor(color));
  }

  Mesh& mesh_;
  const AreaOutline& outline_;
  Vec3 middle_, x_, z_;
};

}  // namespace

bool FloorAreaDef::has(Vec3 point, const Mat4& object) const {
  const Vec2 scale = scaleOnGround(object);
  if (scale.x <= 0 || scale.y <= 0) return false;
  const Vec3 way = point - Vec3(object[3]), x = projectToGround(Vec3(object[0])),
             z = projectToGround(Vec3(object[2]));
  const Vec2 at = Vec2(glm::dot(way, x), glm::dot(way, z)) / (scale * scale);
  if (shape == AreaShape::Rect) return std::abs(at.x) <= 0.5f && std::abs(at.y - (isCentered ? 0 : 0.5f)) <= 0.5f;
  return glm::length(at) <= 1 &&
         (shape == AreaShape::Circle || std::abs(std::atan2(at.x, at.y)) <= glm::radians(angle / 2));
}

const Fields& FloorAreaDef::fields() {
  using D = FloorAreaDef;
  static const Fields list = Fields::of<D>({
      {"shape", &D::shape, "Circle and Arc have the radius 1, Rect is 1 by 1"},
      {"angle", &D::angle, "degrees of an arc, half to each side of forward", {.min = 1, .max = 360}},
      {"isCentered", &D::isCentered, "false: the rectangle starts at the object and extends forward"},
      {"seconds", &D::seconds, "until it is full", {.min = 0.01}},
      {"color", &D::color, "of the area"},
      {"rim", &D::rim, "of its edge"},
      {"showsThrough", &D::showsThrough, "the opacity of its rim over figures and props", {.min = 0, .max = 1}},
      {"isHatched", &D::isHatched, "it has the stripes of a hazard; an arc of over 180 degrees never has"},
  });
  return list;
}

// Draws the outer glow, the area, the filled part with a bright front, and the rim.
void addFloorArea(Mesh& mesh, const FloorAreaDef& def, float age, const Mat4& object) {
  const Vec2 scale = scaleOnGround(object);
  if (scale.x <= 0 || scale.y <= 0) return;
  const AreaOutline outline = outlineOf(def, scale);
  AreaMesh area(mesh, outline, object);

  constexpr float halo = 0.3f, thin = 0.03f, side = 0.06f, wide = 0.09f;
  const float shown = opacityAt(age);
  const float full = std::min(1.0f, age / def.seconds);
  const float flash = full < 1 ? 0 : std::exp(-6 * (age - def.seconds));
  const int all = outline.count + 1;

  // The area is darker than any figure that stands on it.
  const Color ground = darkened(def.color, 0.3f);
  const bool isConvex = def.shape != AreaShape::Arc || def.angle <= 180 || def.angle >= 360;
  area.band(0, all, 1, {-halo, faded(def.color, 0)}, {0, faded(def.color, 0.3f * shown)});
  area.fill(1, faded(ground, 0.7f * shown), faded(ground, 0.7f * shown));
  area.fill(full, faded(def.color, 0.06f * shown), faded(def.color, (0.26f + 0.45f * flash) * shown));
  if (def.isHatched && isConvex) area.hatch(faded(def.color, 0.5f * shown));
  area.band(0, all, 1, {0, faded(def.color, shown)}, {0.16f, faded(def.color, 0.8f * shown)});

  if (full < 1) area.line(outline.frontBegin, outline.frontEnd, full, thin, faded(def.rim, 0.55f * shown));
  // The wide line covers the front, so this one only joins its ends. A circle is all front.
  if (outline.frontEnd < all)
    area.line(outline.frontEnd - 1, outline.count + outline.frontBegin + 1, 1, side,
              faded(def.rim, 0.95f * shown));
  area.line(outline.frontBegin, outline.frontEnd, 1, wide, faded(def.rim, 0.95f * shown));
}

// The light rim alone would be lost on a light figure, so a line in the area's colour runs along its inner side.
void addFloorAreaRim(Mesh& mesh, const FloorAreaDef& def, float age, const Mat4& object) {
  const Vec2 scale = scaleOnGround(object);
  if (scale.x <= 0 || scale.y <= 0 || def.showsThrough <= 0) return;
  const AreaOutline outline = outlineOf(def, scale);
  AreaMesh area(mesh, outline, object);
  const float opacity = def.showsThrough * opacityAt(age);
  constexpr float light = 0.06f, dark = 0.1f, soft = 0.018f;
  const int all = outline.count + 1;
  const Color color = faded(def.color, opacity);
  area.band(0, all, 1, {light, color}, {dark, color});
  area.band(0, all, 1, {dark, color}, {dark + soft, faded(color, 0)});
  area.line(0, all, 1, light, faded(def.rim, opacity));
}

}  // namespace engine
