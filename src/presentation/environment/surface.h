// The components that room templates are built from.
//
//   {"type": "Surface", "sprite": "Rooms/flags", "size": [10, 16], "tile": [5, 7.5], "layer": "Room"}
//
// is a textured quad that stands upright at its object, or lies flat if the object has "euler": [90, 0, 0].
//
//   {"type": "Lamp", "reach": 3}
//
// lights all surfaces around its object.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "engine/world/light_map.h"
#include "engine/world/render_queue.h"
#include "engine/world/surface_mesh.h"

namespace engine {
struct Bitmap;
}

namespace game {

class SceneryBounds;

enum class SurfaceLook {
  Lit,     // lit by the room's lights
  Bright,  // unlit, for lamps and for things that should stand out
  Glows,   // unlit and blended additively
  Sky,     // a window that shows the environment's sky
};

class Surface final : public engine::Component, public engine::SurfaceShape {
 public:
  std::string sprite;  // the sprite's name; empty for a plain colour
  SurfaceLook look = SurfaceLook::Lit;
  engine::WorldLayer layer = engine::WorldLayer::Upright;
  float opacity = 1;  // multiplies the colour's alpha; a Cutaway sets it

  void created() override;
  void shown() override;
  void hidden() override;
  static const engine::Fields& fields();

 private:
  friend class Scenery;
  bool mayBeInView();

  // The nearest above it. It is looked up at the first draw, because a copy gets its parent after it is shown.
  std::optional<engine::Ref<SceneryBounds>> bounds_;
  int cell_ = 0;                                    // in the Scenery's SpriteAtlas
  std::shared_ptr<const engine::Bitmap> repeated_;  // a tiled texture is not in the atlas; loaded when first drawn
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
