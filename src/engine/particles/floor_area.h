// An attack warning (telegraph) on the ground, which fills up to show what will be hit and when. It is drawn as
// triangles rather than a sprite, so that its rim is sharp and has the same width at any size. At scale 1 a circle
// or arc has radius 1 and a rectangle is 1 by 1. An arc opens along its object's forward direction.
#pragma once

#include <cstdint>
#include <string_view>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"

namespace engine {

struct Mesh;

enum class AreaShape : std::uint8_t { Circle, Arc, Rect };

template <>
struct EnumNames<AreaShape> {
  static constexpr std::string_view names[] = {"Circle", "Arc", "Rect"};
};

struct FloorAreaDef {
  static const Fields& fields();
  bool has(Vec3 point, const Mat4& object) const;  // whether the point is on or above the area

  AreaShape shape = AreaShape::Circle;
  float angle = 60;        // of an arc
  bool isCentered = true;  // for a rectangle; if false, it starts at its object and extends forward
  float seconds = 0.8f;    // until it is full
  Color color{0.85f, 0.165f, 0.118f, 1};
  Color rim{1, 0.949f, 0.894f, 1};  // so light that it stands out for those who can't tell red from green
  float showsThrough = 0.75f;       // the opacity of its rim over figures and props
  bool isHatched = true;
};

// The triangles need no texture.
void addFloorArea(Mesh& mesh, const FloorAreaDef& def, float age, const Mat4& object);
// Adds the rim once more, to be drawn over whatever stands on the area.
void addFloorAreaRim(Mesh& mesh, const FloorAreaDef& def, float age, const Mat4& object);

}  // namespace engine
