#include "presentation/environment/scenery.h"

#include <algorithm>
#include <limits>

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/draw/bitmap.h"
#include "engine/scene/object.h"
#include "engine/world/upload_early.h"
#include "presentation/environment/cutaway.h"
#include "presentation/environment/environment_manager.h"
#include "presentation/environment/light_manager.h"
#include "presentation/environment/scenery_bounds.h"
#include "presentation/environment/surface.h"

namespace game {
namespace {

// Tests the disc that the lamp's sphere shows to the camera.
bool mayLightView(const engine::Lamp& lamp, const engine::View& view) {
  const engine::Vec3 right = view.right() * lamp.reach, up = view.up() * lamp.reach, at = lamp.position;
  const engine::Vec3 corners[] = {at - right - up, at + right - up, at + right + up, at - right + up};
  return lamp.color.a > 0 && view.maySee(corners);
}

}  // namespace

void Scenery::prepare(const Surface& surface) {
  if (!surface.repeats())
    atlas_.add(surface.sprite);
  else if (std::ranges::find(tiles_, surface.sprite) == tiles_.end())
    tiles_.push_back(surface.sprite);
}

void Scenery::forgetHidden() {
  atlas_.clear();
  tiles_.clear();
  uploadedTiles_ = 0;
  for (Surface* surface : surfaces_)
    if (!surface->repeats()) surface->cell_ = atlas_.add(surface->sprite);
}

std::shared_ptr<const engine::Bitmap> Scenery::loadTile(const std::string& sprite) {
  return assets_.load<engine::Bitmap>(engine::spriteBundle, engine::spritePath(sprite));
}

void Scenery::draw(engine::RenderQueue& queue) {
  while (uploadedTiles_ < tiles_.size()) engine::uploadEarly(loadTile(tiles_[uploadedTiles_++]).get(), queue);

  const engine::View& view = queue.view();
  light_.begin(EnvironmentManager::Instance().atmosphere(), view);
  for (const LightDef& light : LightManager::Instance().lights())
    light_.add({.position = light.position, .color = light.color, .reach = light.reach});
  for (const RoomLamp* lamp : lamps_)
    if (const engine::Lamp light = lamp->lamp(); mayLightView(light, view)) light_.add(light);

  float farthestZ = std::numeric_limits<float>::infinity();
  for (const Cutaway* wall : cutaways_)
    if (wall->hidesAllBehind(view)) farthestZ = std::min(farthestZ, wall->object().transform.worldPosition().z);
  for (SceneryBounds* bounds : bounds_) bounds->cull(view, farthestZ);

  for (Surface* surface : surfaces_)
    if (surface->mayBeInView()) draw(*surface, farthestZ, queue);
}

void Scenery::draw(Surface& surface, float farthestZ, engine::RenderQueue& queue) {
  engine::SurfaceShape shape = surface;
  shape.color.a *= surface.opacity;
  if (shape.color.a <= 0) return;
  const engine::Transform& transform = surface.object().transform;
  const bool isSky = surface.look == SurfaceLook::Sky, glows = surface.look == SurfaceLook::Glows;
  const bool isLit = isSky || surface.look == SurfaceLook::Lit;
  if (!mesh_.begin(shape, transform.worldMatrix(), queue.view()) || mesh_.leastZ() > farthestZ) return;

  const TextureRegion region = regionOf(surface);
  if (!region.texture) return;
  mesh_.build(region.part, isLit ? &light_ : nullptr);
  if (isSky) mesh_.showSky(queue.view(), {region.texture->width, region.texture->height});
  queue.add(surface.layer, transform.worldPosition(),
            {.texture = region.texture, .blend = glows ? engine::Blend::Add : engine::Blend::Normal},
            mesh_.vertices(), mesh_.indices());
}

Scenery::TextureRegion Scenery::regionOf(Surface& surface) {
  if (surface.look == SurfaceLook::Sky) return {EnvironmentManager::Instance().sky()};
  if (surface.repeats() && !surface.repeated_) {
    surface.repeated_ = loadTile(surface.sprite);
    if (!surface.repeated_) {
      engine::logWarning("there is no texture {} for a room", engine::spritePath(surface.sprite));
      surface.tile = {0, 0};  // drawn plain white from now on
    }
  }
  if (surface.repeats()) return {surface.repeated_.get()};
  const engine::Bitmap* atlas = atlas_.texture();
  return {atlas, atlas ? atlas_.cell(surface.cell_).uv : engine::Rect{}};
}

}  // namespace game
