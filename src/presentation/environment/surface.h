// What rooms are built from, as components of their templates.
//
//   {"type": "Surface", "picture": "Rooms/flags", "size": [10, 16], "tile": [5, 7.5], "layer": "Room"}
//
// is a flat picture that stands on its object, or lies there when the object is turned by "euler": [90, 0, 0]. And
//
//   {"type": "Lamp", "reach": 3}
//
// gives light to all surfaces round its object.
#pragma once

#include <memory>
#include <string>

#include "engine/particles/material.h"
#include "engine/scene/component.h"
#include "engine/world/surface_mesh.h"

namespace game {

enum class SurfaceLook {
  Lit,     // in the room's light
  Bright,  // in its own colours, whatever the light: what is a lamp, or stands out
  Glows,   // is light, and added to what lies behind
  Sky,     // a window: shows the environment's sky
};

class Surface final : public engine::Component, public engine::SurfaceShape {
 public:
  std::string picture;  // none: plain colour
  SurfaceLook look = SurfaceLook::Lit;
  engine::WorldLayer layer = engine::WorldLayer::Upright;

  void shown() override;
  void hidden() override;
  static const engine::Fields& fields();

 private:
  friend class Scenery;
  int cell_ = 0;                                    // on the sheet of all small pictures
  std::shared_ptr<const engine::Bitmap> repeated_;  // what is repeated stands alone; found when first drawn
};

class RoomLamp final : public engine::Component {
 public:
  engine::Lamp lamp() const;

  void shown() override;
  void hidden() override;
  static const engine::Fields& fields();

 private:
  engine::Color color_ = engine::Lamp().color;
  float reach_ = engine::Lamp().reach;
};

}  // namespace game

template <>
struct engine::EnumNames<game::SurfaceLook> {
  static constexpr std::string_view names[] = {"Lit", "Bright", "Glows", "Sky"};
};
