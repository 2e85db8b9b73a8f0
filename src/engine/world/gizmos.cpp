/*
 * Builds each shape as triangles in vertices_ and indices_, then hands them to the render queue
 * and empties both. The two vectors are shared by all shapes, so each must start with them empty
 * and end by clearing them, through show or, for text, by itself. Lines and texts are laid out in
 * pixels and converted back to world positions, while the other solid shapes are built in the
 * world directly.
 */
#include "engine/world/gizmos.h"

#include <array>
#include <cmath>

#include "engine/draw/font.h"
#include "engine/world/render_queue.h"

namespace engine {
namespace {

constexpr int circleCorners = 24;

}  // namespace

// Brightness scales only the colour and leaves the alpha, so shaded sides stay equally opaque.
std::uint32_t Gizmos::add(Vec3 position, float brightness) {
  const Color shade{color.r * brightness, color.g * brightness, color.b * brightness, color.a};
  vertices_.push_back({.position = position, .color = packColor(shade)});
  return static_cast<std::uint32_t>(vertices_.size() - 1);
}

void Gizmos::show(bool isOnGround) {
  const View& view = queue_.view();
  // Needs at least one vertex for front(), which fill ensures by its check for three corners.
  if (isOnGround)
    queue_.add(WorldLayer::Floor, vertices_.front().position, {}, vertices_, indices_);
  else
    queue_.add(WorldLayer::Air, view.position, {}, vertices_, indices_);
  // Makes the next shape's indices start at 0 again, on which the fixed indices in line, fill and
  // sphere rely.
  vertices_.clear();
  indices_.clear();
}

void Gizmos::line(Vec3 from, Vec3 to) {
  const View& view = queue_.view();
  const Vec3 a = view.toPixel(from), b = view.toPixel(to);
  // A line with either end at no positive depth is dropped whole, as is one whose ends share a
  // pixel, since it has no direction.
  if (a.z <= 0 || b.z <= 0 || Vec2(a) == Vec2(b)) return;

  constexpr float width = 2;  // pixels
  const Vec2 aside = glm::normalize(Vec2(a.y - b.y, b.x - a.x)) * (width / 2);
  const auto corner = [&](Vec3 end, Vec2 shift) { add(view.toWorld(Vec2(end) + shift, end.z)); };
  corner(a, -aside), corner(b, -aside), corner(b, aside), corner(a, aside);
  indices_ = {0, 1, 2, 0, 2, 3};
  show();
}

void Gizmos::outline(std::span<const Vec3> corners) {
  // The modulo joins the last corner to the first: of four, corner 3 connects to corner 0.
  for (std::size_t i = 0; i < corners.size(); ++i) line(corners[i], corners[(i + 1) % corners.size()]);
}

void Gizmos::fill(std::span<const Vec3> corners) {
  if (corners.size() < 3) return;
  for (const Vec3 corner : corners) add(corner);
  // A fan around corner 0, which is why the polygon must be convex. Four corners give 0, 1, 2 and
  // 0, 2, 3.
  for (std::uint32_t i = 2; i < corners.size(); ++i) indices_.insert(indices_.end(), {0, i - 1, i});
  show(true);
}

void Gizmos::addFace(const Vec3 (&corners)[4], float brightness) {
  // Indices count from `first`, because a box collects three faces before it shows them.
  const std::uint32_t first = add(corners[0], brightness);
  for (int i = 1; i < 4; ++i) add(corners[i], brightness);
  indices_.insert(indices_.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

// Only the three sides that face the camera are drawn, so they need no sorting.
void Gizmos::box(Vec3 center, Vec3 size) {
  constexpr float brightness[] = {0.7f, 1, 0.85f};  // of a side, by the axis that it faces
  const Vec3 half = size / 2.0f;
  for (int axis = 0; axis < 3; ++axis) {
    // Picks the side towards the camera: with the camera at x = 5 and the centre at 0, the face at
    // +half.
    const float side = queue_.view().position[axis] < center[axis] ? -1.0f : 1.0f;
    // The two axes that span the face: for axis 1 they are 2 and 0.
    const int u = (axis + 1) % 3, v = (axis + 2) % 3;
    Vec3 corners[4];
    constexpr Vec2 signs[] = {{-1, -1}, {1, -1}, {1, 1}, {-1, 1}};
    for (int i = 0; i < 4; ++i) {
      corners[i] = center;
      corners[i][axis] += side * half[axis];
      corners[i][u] += signs[i].x * half[u];
      corners[i][v] += signs[i].y * half[v];
    }
    addFace(corners, brightness[axis]);
  }
  show();
}

// A disc that faces the camera, and is darker towards its rim.
void Gizmos::sphere(Vec3 center, float radius) {
  const View& view = queue_.view();
  add(center);
  for (std::uint32_t i = 0; i < circleCorners; ++i) {
    const float angle = glm::radians(360.0f * static_cast<float>(i) / circleCorners);
    add(center + radius * (view.right() * std::cos(angle) + view.up() * std::sin(angle)), 0.6f);
    // Vertex 0 is the centre and 1 to 24 are the rim. The last triangle wraps around as 0, 24, 1.
    indices_.insert(indices_.end(), {0, i + 1, (i + 1) % circleCorners + 1});
  }
  show();
}

void Gizmos::text(Vec3 at, std::string_view text, float pixels) {
  const View& view = queue_.view();
  const Vec3 middle = view.toPixel(at);
  if (middle.z <= 0) return;
  const Font& font = fonts_.find({});
  float width = 0;
  // The cast keeps bytes above 127 from becoming negative where char is signed. Each byte counts
  // as one character.
  for (const char character : text) width += font.advance(static_cast<unsigned char>(character)) * pixels;
  // The width is measured beforehand to centre the text: 40 pixels around x = 100 start at 80.
  Vec2 pen = glm::round(Vec2(middle) - Vec2(width, pixels * font.ascent()) / 2.0f);
  for (const char character : text) {
    const Glyph glyph = fonts_.glyph(font, static_cast<unsigned char>(character), pixels);
    const Rect box = glyph.bounds, uv = glyph.uv;
    const auto first = static_cast<std::uint32_t>(vertices_.size());
    const std::array<Vec2, 4> corners{Vec2{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    for (const Vec2 corner : corners) {
      // Only the drawn position is rounded. The pen keeps its fractions, so rounding errors don't
      // add up along the text.
      const Vec2 pixel = glm::round(pen) + Vec2(box.x, box.y) + corner * Vec2(box.width, box.height);
      vertices_[add(view.toWorld(pixel, middle.z))].uv = Vec2(uv.x, uv.y) + corner * Vec2(uv.width, uv.height);
    }
    indices_.insert(indices_.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
    pen.x += font.advance(static_cast<unsigned char>(character)) * pixels;
  }
  // Not passed through show, because glyphs need the font atlas as their texture. An empty text
  // queues nothing.
  if (!vertices_.empty())
    queue_.add(WorldLayer::Air, view.position, {.texture = &fonts_.atlas()}, vertices_, indices_);
  vertices_.clear();
  indices_.clear();
}

}  // namespace engine
