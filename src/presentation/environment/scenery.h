// Draws the surfaces that rooms are built from, lit by the rooms' lamps and the environment's lights. Owned by the
// running game. Its components register themselves while they are shown. What is off the screen or behind a
// Cutaway is left out, so a level costs no more than one room.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/particles/sprite_atlas.h"
#include "engine/world/light_map.h"
#include "engine/world/surface_mesh.h"
#include "framework/current.h"

namespace engine {
class Assets;
class RenderQueue;
}  // namespace engine

namespace game {

class Cutaway;
class RoomLamp;
class SceneryBounds;
class Surface;

class Scenery : public Current<Scenery> {
 public:
  explicit Scenery(engine::Assets& assets) : assets_(assets), atlas_(assets) {}

  void draw(engine::RenderQueue& queue);

  // Forgets the textures of all surfaces that are not shown. A new chapter begins with this, because the pieces of
  // all chapters would not fit into one texture.
  void forgetHidden();

 private:
  friend class Cutaway;
  friend class RoomLamp;
  friend class SceneryBounds;
  friend class Surface;

  // Makes the next draw load the texture of a surface, even if that is hidden or gone by then.
  void prepare(const Surface& surface);
  std::shared_ptr<const engine::Bitmap> loadTile(const std::string& sprite);

  void draw(Surface& surface, float farthestZ, engine::RenderQueue& queue);
  // The texture of a surface and the part of it to draw.
  struct TextureRegion {
    const engine::Bitmap* texture = nullptr;  // null draws nothing
    engine::Rect part{0, 0, 1, 1};
  };
  TextureRegion regionOf(Surface& surface);

  engine::Assets& assets_;
  engine::SpriteAtlas atlas_;
  std::vector<std::string> tiles_;  // the sprites that surfaces repeat
  std::size_t uploadedTiles_ = 0;
  std::vector<Surface*> surfaces_;  // in the order they were shown, which is the drawing order in WorldLayer::Room
  std::vector<const RoomLamp*> lamps_;
  std::vector<const Cutaway*> cutaways_;
  std::vector<SceneryBounds*> bounds_;
  engine::LightMap light_;
  engine::SurfaceMesh mesh_;
};

}  // namespace game
