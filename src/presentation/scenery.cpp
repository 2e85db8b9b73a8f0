#include "presentation/scenery.h"

#include "engine/scene/object.h"
#include "presentation/environment_manager.h"
#include "presentation/light_manager.h"
#include "presentation/surface.h"

namespace game {

void Scenery::draw(engine::WorldPicture& picture) {
  const engine::View& view = picture.view();
  light_.begin(EnvironmentManager::Instance().air(), view);
  for (const LightDef& light : LightManager::Instance().lights())
    light_.add({.place = light.position, .color = light.color, .reach = light.reach});
  for (const RoomLamp* lamp : lamps_) light_.add(lamp->lamp());

  for (Surface* surface : surfaces_) surface->draw(picture, mesh_, light_, assets_);
}

}  // namespace game
