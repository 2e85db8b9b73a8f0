#include "hud/numerals.h"

#include <array>
#include <cmath>

#include "engine/canvas/element.h"

namespace game {
namespace {

using engine::Placement;
using engine::Vec2;

// As the picture has them, where a digit is 100 high. Each has a cell of its own, in the order of `letters`.
constexpr std::string_view pictureName = "Numbers/digits";
constexpr std::string_view letters = "0123456789x";
constexpr std::array<float, letters.size()> widths = {68, 43, 63, 63, 68, 63, 67, 61, 67, 67, 62};
constexpr Vec2 cell{96, 132}, margin{14, 16};
constexpr float height = 100, gap = 5;

constexpr engine::Color ground{0.03f, 0.07f, 0.1f, 0.85f};
constexpr float groundDrop = 5, edgeDrop = 6.5f;
// The fold: how high it lies on the left side of a digit and on the right one.
constexpr float foldLeft = 24, foldRight = 76, foldBlur = 1.2f;

}  // namespace

// A line across a digit, by its height on both sides.
struct Numerals::Level {
  float left = 0, right = 0;
  std::uint32_t color = 0;
};

struct Numerals::Digit {
  std::size_t letter = 0;
  Placement place;  // of its lower left corner

  float width() const { return widths[letter]; }

  // What lies between the levels, lowest first. `row`: of the picture, 1 the faces, 0 the grounds.
  void addTo(engine::GraphicMesh& mesh, int row, std::initializer_list<Level> levels) const {
    std::uint32_t above = 0;
    for (const Level& level : levels) {
      for (const Vec2 point : {Vec2(-margin.x, level.left), Vec2(width() + margin.x, level.right)}) {
        const Vec2 inCell = (point + margin) / cell;
        const Vec2 uv{(static_cast<float>(letter) + inCell.x) / static_cast<float>(letters.size()),
                      (static_cast<float>(row) + inCell.y) / 2};
        above = mesh.addVertex(place(point), uv, level.color);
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

template <class Each>
void Numerals::forEachDigit(Vec2 middle, const Each& each) const {
  const auto known = [](char letter) { return letters.find(letter); };
  float width = -gap;
  for (const char letter : text_)
    if (const std::size_t found = known(letter); found < letters.size()) width += widths[found] + gap;

  const float unit = height_ / height;
  float left = -width / 2, turn = -glm::radians(turn_);
  for (const char letter : text_) {
    const std::size_t found = known(letter);
    if (found >= letters.size()) continue;
    const Vec2 right = Vec2(std::cos(turn), std::sin(turn)) * unit, up{-right.y, right.x};
    const Vec2 center{widths[found] / 2, height / 2};
    const Vec2 centerAt = middle + Vec2(left + center.x, 0) * unit;
    each(Digit{found, {right, up, centerAt - right * center.x - up * center.y}});
    left += widths[found] + gap;
    turn = -turn;
  }
}

// The graphic's own colour fades all of it.
std::uint32_t Numerals::packed(engine::Color part) const {
  part.a *= color().a;
  return engine::packColor(part);
}

// All grounds first, then all edges, then the faces: no digit darkens its neighbour.
void Numerals::build(engine::GraphicMesh& mesh, engine::Rect place, float,
                     const engine::CanvasTools& tools) const {
  const auto picture = tools.picture(pictureName);  // which the tools keep
  if (!picture) return;
  mesh.begin({.picture = picture.get()});

  constexpr float bottom = -margin.y, top = cell.y - margin.y;
  const auto addBehind = [&](int row, float drop, std::uint32_t color) {
    forEachDigit(place.center() - Vec2(0, drop * height_ / height), [&](const Digit& digit) {
      digit.addTo(mesh, row, {{bottom, bottom, color}, {top, top, color}});
    });
  };
  addBehind(0, groundDrop, packed(ground));
  addBehind(1, edgeDrop, packed(edge_));

  const std::uint32_t low = packed(color()), high = packed(light_);
  forEachDigit(place.center(), [&](const Digit& digit) {
    const float beside = (foldRight - foldLeft) * margin.x / digit.width();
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
      {"height", &Numerals::height_, "of a digit, in canvas units", {.min = 0}},
      {"turn", &Numerals::turn_, "degrees, to and fro from digit to digit"},
      {"light", &Numerals::light_, "the upper half; the lower one has the colour"},
      {"edge", &Numerals::edge_, "the lower edge"},
  });
  // clang-format on
  return list;
}

}  // namespace game
