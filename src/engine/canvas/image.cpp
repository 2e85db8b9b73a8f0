#include "engine/canvas/image.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <span>

namespace engine {
namespace {

// The size of one of the picture's pixels in its border. It shrinks where the element is too small for the
// corners.
float unitOf(const Bitmap& picture, Rect place) {
  const Vec4 border = picture.border;
  const Vec2 corners = Vec2(border.x + border.z, border.y + border.w) - 2 * picture.margin;
  const Vec2 fitting = Vec2(place.width, place.height) / glm::max(corners, Vec2(1e-6f));
  return std::min({1 / picture.scale, fitting.x, fitting.y});
}

// Where points of the picture lie on the element, along one axis. It is stretched evenly between two of them; two
// at the same place leave out what is between them in the picture.
class Axis {
 public:
  struct Point {
    float at = 0;
    float share = 0;
    friend bool operator==(const Point&, const Point&) = default;
  };

  // Of the x axis (0) or the y axis (1). No picture: a plain rectangle.
  Axis(const Bitmap* picture, Rect place, int axis) {
    const float from = axis == 0 ? place.x : place.y, to = axis == 0 ? place.right() : place.top();
    if (!picture) {
      add({from, 0});
      add({to, 1});
      return;
    }

    // The border and the margin are in pixels of the picture, `unit` is the size of one of them.
    const float unit = unitOf(*picture, place), margin = picture->margin * unit;
    const float length = static_cast<float>(axis == 0 ? picture->width : picture->height);
    const float borderLow = picture->border[axis], borderHigh = picture->border[axis + 2];
    const Point low{from - margin + borderLow * unit, borderLow / length};
    const Point high{to + margin - borderHigh * unit, 1 - borderHigh / length};
    add({from - margin, 0});
    add(low);
    // Squeezing what lies between two borders would blur them. Where there is little room, a part of it serves.
    const float spare = (high.share - low.share - (high.at - low.at) / (unit * length)) / 2;
    if (borderLow > 0 && borderHigh > 0 && spare > 0) {
      add({low.at, low.share + spare});
      add({high.at, high.share - spare});
    }
    add(high);
    add({to + margin, 1});
  }

  std::span<const Point> points() const { return {points_.data(), count_}; }

  float shareAt(float place) const {
    for (std::size_t i = 1; i < count_; ++i)
      if (place < points_[i].at) return between(points_[i - 1], points_[i], place);
    return 1;
  }

  // Cuts off what is not filled. The margin is beside the matter.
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
  static float between(Point before, Point after, float place) {
    return before.share + (after.share - before.share) * (place - before.at) / (after.at - before.at);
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
    for (const Axis::Point& column : columns)
      mesh.addVertex({column.at, row.at}, {column.share, row.share}, color);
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

// A fan from the middle, clockwise from the top. It turns evenly on a square, and is stretched with the place.
void addPie(GraphicMesh& mesh, Rect place, float fill, bool againstClock, std::uint32_t color) {
  const auto add = [&](Vec2 share) {
    if (againstClock) share.x = 1 - share.x;
    return mesh.addVertex({place.x + place.width * share.x, place.y + place.height * share.y}, share, color);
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

// A bar with a border at both ends keeps them and gets shorter; everything else is cut off.
bool hasEnds(const Bitmap* picture, Fill kind) {
  const int axis = kind == Fill::Vertical ? 1 : 0;
  return picture && kind != Fill::Radial && picture->border[axis] > 0 && picture->border[axis + 2] > 0;
}

Rect shortened(Rect place, Fill kind, float filled, bool fromEnd) {
  float& length = kind == Fill::Vertical ? place.height : place.width;
  float& start = kind == Fill::Vertical ? place.y : place.x;
  if (fromEnd) start += length * (1 - filled);
  length *= filled;
  return place;
}

}  // namespace

void Image::setSprite(std::string_view name) {
  if (sprite_ == name) return;
  sprite_ = name;
  fieldsChanged();
}

void Image::fieldsChanged() {
  fill_ = std::clamp(fill_, 0.0f, 1.0f);  // animation curves may overshoot
  picture_.reset();
  markChanged();
}

const Bitmap* Image::picture(const CanvasTools& tools) const {
  if (!picture_ && !sprite_.empty()) picture_ = tools.picture(sprite_);
  return picture_.get();
}

Rect Image::pictureIn(Rect place) const {
  if (!picture_ || !keepProportions_) return place;
  const Vec2 room{place.width, place.height}, natural = glm::max(picture_->naturalSize(), Vec2(1e-3f));
  const Vec2 size = natural * std::min(room.x / natural.x, room.y / natural.y);
  const Vec2 corner = Vec2(place.x, place.y) + (room - size) / 2.0f;
  return {corner.x, corner.y, size.x, size.y};
}

Vec2 Image::naturalSize(const CanvasTools& tools, float) const {
  const Bitmap* own = picture(tools);
  return own ? own->naturalSize() : Vec2(0, 0);
}

void Image::build(GraphicMesh& mesh, Rect place, float, const CanvasTools& tools) const {
  const Bitmap* own = picture(tools);
  if (fill_ <= 0 || (!own && !sprite_.empty())) return;
  Rect room = pictureIn(place);
  const std::uint32_t color = packColor(this->color());

  mesh.begin({.picture = own, .blend = blend_});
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
  if (!picture_) return sprite_.empty();
  const Rect room = pictureIn(builtPlace());
  if (!room.contains(local)) return false;
  const Bitmap* own = picture_.get();
  const Vec2 share{Axis(own, room, 0).shareAt(local.x), Axis(own, room, 1).shareAt(local.y)};
  return picture_->alphaAt(share) >= touchAlpha * 255;
}

const Fields& Image::fields() {
  // clang-format off
  static const Fields list = Fields::of<Image>(Graphic::fields(), {
      {"sprite", &Image::sprite_, "the picture; none: a plain rectangle", {.refersTo = "picture"}},
      {"fill", &Image::fill_, "the share of it that is shown", {.min = 0, .max = 1}},
      {"fillKind", &Image::fillKind_, "in which way it fills"},
      {"fillFromEnd", &Image::fillFromEnd_, "from the right or from the top; radial: against the clock"},
      {"blend", &Image::blend_, "how it is laid over what lies beneath"},
      {"keepProportions", &Image::keepProportions_, "fits into the element in place of filling it"},
      {"touchAlpha", &Image::touchAlpha, "touches meet it only where it is as solid; 0: everywhere",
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
