// All flat pictures that rooms are built from, in the light of their lamps and of the environment. Belongs to the
// running game; the components "Surface" and "Lamp" tell it when they are shown and hidden.
#pragma once

#include <vector>

#include "engine/particles/sprite_atlas.h"
#include "engine/world/render_queue.h"
#include "engine/world/surface_mesh.h"
#include "framework/current.h"

namespace game {

class RoomLamp;
class Surface;

class Scenery : public Current<Scenery> {
 public:
  explicit Scenery(engine::Assets& assets) : assets_(assets), sheet_(assets) {}

  void draw(engine::RenderQueue& picture);

 private:
  friend class RoomLamp;
  friend class Surface;

  void draw(Surface& surface, engine::RenderQueue& picture);
  // The picture that it is drawn with, and which part of that.
  struct Look {
    const engine::Bitmap* picture = nullptr;  // none: not to be seen
    engine::Rect part{0, 0, 1, 1};
  };
  Look lookOf(Surface& surface);

  engine::Assets& assets_;
  engine::SpriteAtlas sheet_;
  std::vector<Surface*> surfaces_;  // in the order of their showing, which is that of drawing in the room's layer
  std::vector<const RoomLamp*> lamps_;
  engine::LightMap light_;
  engine::SurfaceMesh mesh_;
};

}  // namespace game
