#include "engine/canvas/image.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <span>

#include "engine/data/fields.h"
#include "engine/draw/bitmap.h"
#include "engine/scene/component_type.h"

namespace engine {
namespace {

// Returns the size of one border pixel in canvas units. It shrinks if the element is too small for the corners.
float unitOf(const Bitmap& bitmap, Rect rect) {
  const Vec4 border = bitmap.border;
  const Vec2 corners = Vec2(border.x + border.z, border.y + border.w) - 2 * bitmap.margin;
  const Vec2 fitting = Vec2(rect.width, rect.height) / glm::max(corners, Vec2(1e-6f));
  return std::min({1 / bitmap.scale, fitting.x, fitting.y});
}

// Maps positions on the element to texture coordinates along one axis. The sprite is stretched linearly between
// two points; two points at the same position skip the part of the sprite between them.
class Axis {
 public:
  struct Point {
    float at = 0;
    float uv = 0;
    friend bool operator==(const Point&, const Point&) = default;
  };

  // `axis` is 0 for x and 1 for y. A null bitmap gives a plain rectangle.
  Axis(const Bitmap* bitmap, Rect rect, int axis) {
    const float from = axis == 0 ? rect.x : rect.y, to = axis == 0 ? rect.right() : rect.top();
    if (!bitmap) {
      add({from, 0});
      add({to, 1});
      return;
    }

    // The border and the margin are in pixels of the bitmap; `unit` is the size of one such pixel.
    const float unit = unitOf(*bitmap, rect), margin = bitmap->margin * unit;
    const float length = static_cast<float>(axis == 0 ? bitmap->width : bitmap->height);
    const float borderLow = bitmap->border[axis], borderHigh = bitmap->border[axis + 2];
    const Point low{from - margin + borderLow * unit, borderLow / length};
    const Point high{to + margin - borderHigh * unit, 1 - borderHigh / length};
    add({from - margin, 0});
    add(low);
    // Squeezing the centre between two borders would blur it, so only a part of it is used when space is short.
    const float spare = (high.uv - low.uv - (high.at - low.at) / (unit * length)) / 2;
    if (borderLow > 0 && borderHigh > 0 && spare > 0) {
      add({low.at, low.uv + spare});
      add({high.at, high.uv - spare});
    }
    add(high);
    add({to + margin, 1});
  }

  std::span<const Point> points() const { return {points_.data(), count_}; }

  float uvAt(float position) const {
    for (std::size_t i = 1; i < count_; ++i)
      if (position < points_[i].at) return between(points_[i - 1], points_[i], position);
    return 1;
  }

  // Cuts off the unfilled part. The margin does not count towards the fill.
  void fill(float from, float to, float filled, bool fromEnd) {
    const float low = fromEnd ? to - (to - from) * filled : points_[0].at;
    const float high = fromEnd ? points_[count_ - 1].at : from + (to - from) * filled;
    const Axis whole = *this;
    count_ = 0;
    for (std::size_t i = 1; i < whole.count_; ++i) {
      const Point before = whole.points_[i - 1], after = whole.points_[i];
      const float begin = std::max(before.at, low), end = std::min(after.at, high);
      if (begin >= end) continue;
      add({begin, between(before, after, begin)});
      add({end, between(before, after, end)});
    }
  }

 private:
  static float between(Point before, Point after, float position) {
    return before.uv + (after.uv - before.uv) * (position - before.at) / (after.at - before.at);
  }
  void add(Point point) {
    if (count_ == 0 || point != points_[count_ - 1]) points_[count_++] = point;
  }
  std::array<Point, 6> points_;
  std::size_t count_ = 0;
};

void addGrid(GraphicMesh& mesh, const Axis& x, const Axis& y, std::uint32_t color) {
  const auto columns = x.points(), rows = y.points();
  const auto width = static_cast<std::uint32_t>(columns.size());
  for (const Axis::Point& row : rows)
    for (const Axis::Point& column : columns) mesh.addVertex({column.at, row.at}, {column.uv, row.uv}, color);
  for (std::uint32_t i = 1; i < rows.size(); ++i) {
    if (rows[i].at <= rows[i - 1].at) continue;
    for (std::uint32_t k = 1; k < width; ++k) {
      if (columns[k].at <= columns[k - 1].at) continue;
      const std::uint32_t corner = i * width + k;
      mesh.addTriangle(corner, corner - 1, corner - 1 - width);
      mesh.addTriangle(corner, corner - 1 - width, corner - width);
    }
  }
}

// Adds a triangle fan from the centre, clockwise from the top. The angle is uniform on a square and is stretched
// with the rectangle.
void addPie(GraphicMesh& mesh, Rect rect, float fill, bool counterclockwise, std::uint32_t color) {
  const auto add = [&](Vec2 uv) {
    if (counterclockwise) uv.x = 1 - uv.x;
    return mesh.addVertex({rect.x + rect.width * uv.x, rect.y + rect.height * uv.y}, uv, color);
  };
  const auto edgeAt = [](float turns) {
    const Vec2 way{std::sin(turns * glm::two_pi<float>()), std::cos(turns * glm::two_pi<float>())};
    return Vec2(0.5f) + way * (0.5f / std::max(std::abs(way.x), std::abs(way.y)));
  };
  const std::uint32_t middle = add({0.5f, 0.5f});
  std::uint32_t last = add(edgeAt(0));
  const auto addPiece = [&](float turns) {
    const std::uint32_t next = add(edgeAt(turns));
    mesh.addTriangle(middle, last, next);
    last = next;
  };
  for (const float corner : {0.125f, 0.375f, 0.625f, 0.875f})
    if (corner < fill) addPiece(corner);
  addPiece(fill);
}

// A bar with a border at both ends keeps them and gets shorter; any other image is cut off.
bool hasEnds(const Bitmap* bitmap, Fill kind) {
  const int axis = kind == Fill::Vertical ? 1 : 0;
  return bitmap && kind != Fill::Radial && bitmap->border[axis] > 0 && bitmap->border[axis + 2] > 0;
}

Rect shortened(Rect rect, Fill kind, float filled, bool fromEnd) {
  float& length = kind == Fill::Vertical ? rect.height : rect.width;
  float& start = kind == Fill::Vertical ? rect.y : rect.x;
  if (fromEnd) start += length * (1 - filled);
  length *= filled;
  return rect;
}

}  // namespace

void Image::setSprite(std::string_view name) {
  if (sprite_ == name) return;
  sprite_ = name;
  fieldsChanged();
}

void Image::fieldsChanged() {
  fill_ = std::clamp(fill_, 0.0f, 1.0f);  // animation curves may overshoot
  bitmap_.reset();
  markChanged();
}

const Bitmap* Image::bitmap(const CanvasTools& tools) const {
  if (!bitmap_ && !sprite_.empty()) bitmap_ = tools.sprite(sprite_);
  return bitmap_.get();
}

Rect Image::spriteRect(Rect rect) const {
  if (!bitmap_ || !keepProportions_) return rect;
  const Vec2 room{rect.width, rect.height}, natural = glm::max(bitmap_->naturalSize(), Vec2(1e-3f));
  const Vec2 size = natural * std::min(room.x / natural.x, room.y / natural.y);
  const Vec2 corner = Vec2(rect.x, rect.y) + (room - size) / 2.0f;
  return {corner.x, corner.y, size.x, size.y};
}

Vec2 Image::naturalSize(const CanvasTools& tools, float) const {
  const Bitmap* own = bitmap(tools);
  return own ? own->naturalSize() : Vec2(0, 0);
}

void Image::build(GraphicMesh& mesh, Rect rect, float, const CanvasTools& tools) const {
  const Bitmap* own = bitmap(tools);
  if (fill_ <= 0 || (!own && !sprite_.empty())) return;
  Rect room = spriteRect(rect);
  const std::uint32_t color = packColor(this->color());

  mesh.begin({.texture = own, .blend = blend_});
  if (fillKind_ == Fill::Radial && fill_ < 1) return addPie(mesh, room, fill_, fillFromEnd_, color);
  const bool isCut = fill_ < 1 && !hasEnds(own, fillKind_);
  if (fill_ < 1 && !isCut) room = shortened(room, fillKind_, fill_, fillFromEnd_);
  Axis x(own, room, 0), y(own, room, 1);
  if (isCut && fillKind_ == Fill::Horizontal) x.fill(room.x, room.right(), fill_, fillFromEnd_);
  if (isCut && fillKind_ == Fill::Vertical) y.fill(room.y, room.top(), fill_, fillFromEnd_);
  addGrid(mesh, x, y, color);
}

bool Image::takesTouch(Vec2 local) const {
  if (touchAlpha <= 0) return true;
  if (!bitmap_) return sprite_.empty();
  const Rect room = spriteRect(builtRect());
  if (!room.contains(local)) return false;
  const Bitmap* own = bitmap_.get();
  const Vec2 uv{Axis(own, room, 0).uvAt(local.x), Axis(own, room, 1).uvAt(local.y)};
  return bitmap_->alphaAt(uv) >= touchAlpha * 255;
}

const Fields& Image::fields() {
  // clang-format off
  static const Fields list = Fields::of<Image>(Graphic::fields(), {
      {"sprite", &Image::sprite_, "the sprite's name; empty for a plain rectangle", {.refersTo = "sprite"}},
      {"fill", &Image::fill_, "the fraction that is shown", {.min = 0, .max = 1}},
      {"fillKind", &Image::fillKind_, "the direction of the fill"},
      {"fillFromEnd", &Image::fillFromEnd_, "fill from the right or the top; radial: counterclockwise"},
      {"blend", &Image::blend_, "the blend mode"},
      {"keepProportions", &Image::keepProportions_, "keep the sprite's aspect ratio instead of stretching it"},
      {"touchAlpha", &Image::touchAlpha, "the minimum alpha at which a touch hits; 0: everywhere",
       {.min = 0, .max = 1}},
  });
  // clang-format on
  return list;
}

std::span<const Operation> Image::operations() {
  static constexpr Operation list[] = {{"SetSprite", call<&Image::setSprite>}, {"SetFill", call<&Image::setFill>}};
  return list;
}

}  // namespace engine
