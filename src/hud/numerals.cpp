#include "hud/numerals.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/canvas/element.h"
#include "engine/data/fields.h"

namespace game {
namespace {

using engine::Placement;
using engine::Vec2;

// The metrics of the texture, in which a digit is 100 high. Each glyph has its own cell, in the order of `glyphs`.
constexpr std::string_view textureName = "Numbers/digits";
constexpr std::string_view glyphs = "0123456789x";
constexpr std::array<float, glyphs.size()> widths = {68, 43, 63, 63, 68, 63, 67, 61, 67, 67, 62};
constexpr Vec2 cell{96, 132}, cellMargin{14, 16};
constexpr float height = 100, gap = 5;

constexpr engine::Color shadow{0.03f, 0.07f, 0.1f, 0.85f};
constexpr float shadowDrop = 5, edgeDrop = 6.5f;
// The height of the fold at the left and the right side of a digit.
constexpr float foldLeft = 24, foldRight = 76, foldBlur = 1.2f;

}  // namespace

// A line across a digit, given by its height on both sides.
struct Numerals::Level {
  float left = 0, right = 0;
  std::uint32_t color = 0;
};

struct Numerals::Digit {
  std::size_t glyph = 0;
  Placement placement;  // the origin is its lower left corner

  float width() const { return widths[glyph]; }

  // Adds the quads between the levels, lowest first. `row` is the texture row: 1 for faces, 0 for shadows.
  void addTo(engine::GraphicMesh& mesh, int row, std::initializer_list<Level> levels) const {
    std::uint32_t above = 0;
    for (const Level& level : levels) {
      for (const Vec2 point : {Vec2(-cellMargin.x, level.left), Vec2(width() + cellMargin.x, level.right)}) {
        const Vec2 inCell = (point + cellMargin) / cell;
        const Vec2 uv{(static_cast<float>(glyph) + inCell.x) / static_cast<float>(glyphs.size()),
                      (static_cast<float>(row) + inCell.y) / 2};
        above = mesh.addVertex(placement(point), uv, level.color);
      }
      if (&level == levels.begin()) continue;
      mesh.addTriangle(above - 3, above - 2, above);
      mesh.addTriangle(above - 3, above, above - 1);
    }
  }
};

void Numerals::setText(std::string_view text) {
  if (text_ == text) return;
  text_ = text;
  markChanged();
}

float Numerals::textWidth() const {
  float width = 0;
  for (const char glyph : text_)
    if (const std::size_t found = glyphs.find(glyph); found < glyphs.size()) width += widths[found] + gap;
  return std::max(width - gap, 0.0f);
}

Vec2 Numerals::naturalSize(const engine::CanvasTools&, float) const {
  return {textWidth() * height_ / height, height_};
}

template <class Each>
void Numerals::forEachDigit(Vec2 middle, const Each& each) const {
  const float unit = height_ / height;
  float left = -textWidth() / 2, angle = -glm::radians(rotation_);
  for (const char glyph : text_) {
    const std::size_t found = glyphs.find(glyph);
    if (found >= glyphs.size()) continue;
    const Vec2 right = Vec2(std::cos(angle), std::sin(angle)) * unit, up{-right.y, right.x};
    const Vec2 center{widths[found] / 2, height / 2};
    const Vec2 centerAt = middle + Vec2(left + center.x, 0) * unit;
    each(Digit{found, {right, up, centerAt - right * center.x - up * center.y}});
    left += widths[found] + gap;
    angle = -angle;
  }
}

// The graphic's own alpha fades all parts.
std::uint32_t Numerals::packed(engine::Color part) const {
  part.a *= color().a;
  return engine::packColor(part);
}

// Draws all shadows first, then all edges, then the faces, so that no digit darkens its neighbour.
void Numerals::build(engine::GraphicMesh& mesh, engine::Rect rect, float, const engine::CanvasTools& tools) const {
  const auto texture = tools.sprite(textureName);  // the tools keep it alive
  if (!texture) return;
  mesh.begin({.texture = texture.get()});

  constexpr float bottom = -cellMargin.y, top = cell.y - cellMargin.y;
  const auto addBehind = [&](int row, float drop, std::uint32_t color) {
    forEachDigit(rect.center() - Vec2(0, drop * height_ / height), [&](const Digit& digit) {
      digit.addTo(mesh, row, {{bottom, bottom, color}, {top, top, color}});
    });
  };
  addBehind(0, shadowDrop, packed(shadow));
  addBehind(1, edgeDrop, packed(edge_));

  const std::uint32_t low = packed(color()), high = packed(light_);
  forEachDigit(rect.center(), [&](const Digit& digit) {
    const float beside = (foldRight - foldLeft) * cellMargin.x / digit.width();
    const float left = foldLeft - beside, right = foldRight + beside;
    digit.addTo(mesh, 1,
                {{bottom, bottom, low},
                 {left - foldBlur, right - foldBlur, low},
                 {left + foldBlur, right + foldBlur, high},
                 {top, top, high}});
  });
}

const engine::Fields& Numerals::fields() {
  // clang-format off
  static const engine::Fields list = engine::Fields::of<Numerals>(Graphic::fields(), {
      {"text", &Numerals::text_, "digits and x"},
      {"height", &Numerals::height_, "the digit height, in canvas units", {.min = 0}},
      {"turn", &Numerals::rotation_, "each digit's rotation in degrees, alternating in direction"},
      {"light", &Numerals::light_, "the colour of the upper half; the lower half uses color"},
      {"edge", &Numerals::edge_, "the colour of the lower edge"},
  });
  // clang-format on
  return list;
}

}  // namespace game
