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
#include <optional>
#include <string>

#include "engine/particles/paint.h"
#include "engine/scene/component.h"
#include "engine/world/surface_mesh.h"

namespace game {

enum class SurfaceLook {
  Lit,    // in the room's light
  Glows,  // is light, and added to what lies behind
  Sky,    // a window: shows the environment's sky
};

class Surface final : public engine::Component, public engine::SurfaceShape {
 public:
  void draw(engine::WorldPicture& world, engine::SurfaceMesh& mesh, const engine::LightMap& light,
            engine::Assets& assets);

  void shown() override;
  void hidden() override;
  static const engine::Fields& fields();

 private:
  const engine::Picture* picture(engine::Assets& assets);

  std::string pictureName_;                                      // none: plain colour
  std::optional<std::shared_ptr<const engine::Picture>> found_;  // once it was first drawn
  engine::WorldLayer layer_ = engine::WorldLayer::Upright;
  SurfaceLook look_ = SurfaceLook::Lit;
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
  static constexpr std::string_view names[] = {"Lit", "Glows", "Sky"};
};
