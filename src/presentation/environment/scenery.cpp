#include "presentation/environment/scenery.h"

#include <fmt/format.h>

#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "presentation/environment/environment_manager.h"
#include "presentation/environment/light_manager.h"
#include "presentation/environment/surface.h"

namespace game {

void Scenery::draw(engine::RenderQueue& picture) {
  const engine::View& view = picture.view();
  light_.begin(EnvironmentManager::Instance().air(), view);
  for (const LightDef& light : LightManager::Instance().lights())
    light_.add({.place = light.position, .color = light.color, .reach = light.reach});
  for (const RoomLamp* lamp : lamps_) light_.add(lamp->lamp());

  for (Surface* surface : surfaces_) draw(*surface, picture);
}

void Scenery::draw(Surface& surface, engine::RenderQueue& picture) {
  const engine::Transform& place = surface.object().transform;
  const bool isSky = surface.look == SurfaceLook::Sky, glows = surface.look == SurfaceLook::Glows;
  const bool isLit = isSky || surface.look == SurfaceLook::Lit;
  if (!mesh_.begin(surface, place.worldMatrix(), picture.view())) return;

  const Look look = lookOf(surface);
  if (!look.picture) return;
  mesh_.build(look.part, isLit ? &light_ : nullptr);
  if (isSky) mesh_.showSky(picture.view(), {look.picture->width, look.picture->height});
  picture.add(surface.layer, place.worldPosition(),
              {.picture = look.picture, .blend = glows ? engine::Blend::Add : engine::Blend::Normal},
              mesh_.vertices(), mesh_.indices());
}

Scenery::Look Scenery::lookOf(Surface& surface) {
  if (surface.look == SurfaceLook::Sky) return {EnvironmentManager::Instance().sky()};
  if (surface.repeats() && !surface.repeated_) {
    const std::string path = fmt::format("Assets/GameRes/UI/{}.png", surface.picture);
    surface.repeated_ = assets_.load<engine::Bitmap>("ui", path);
    if (!surface.repeated_) {
      engine::logWarning("there is no picture {} for a room", path);
      surface.tile = {0, 0};  // plain white from now on
    }
  }
  if (surface.repeats()) return {surface.repeated_.get()};
  const engine::Bitmap* sheet = sheet_.picture();
  return {sheet, sheet ? sheet_.cell(surface.cell_).uv : engine::Rect{}};
}

}  // namespace game
