#include "presentation/surface.h"

#include <fmt/format.h>

#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "presentation/environment_manager.h"
#include "presentation/scenery.h"

namespace game {

void Surface::draw(engine::WorldPicture& world, engine::SurfaceMesh& mesh, const engine::LightMap& light,
                   engine::Assets& assets) {
  const bool isSky = look_ == SurfaceLook::Sky, glows = look_ == SurfaceLook::Glows;
  const engine::Transform& place = object().transform;
  mesh.build(*this, place.worldMatrix(), world.view(), glows ? nullptr : &light);
  if (mesh.indices().empty()) return;

  const engine::Picture* shown = isSky ? EnvironmentManager::Instance().sky() : picture(assets);
  if (!shown && (isSky || !pictureName_.empty())) return;
  if (isSky) mesh.showSky(world.view(), {shown->width, shown->height});
  const engine::DrawState state{.picture = shown, .blend = glows ? engine::Blend::Add : engine::Blend::Normal};
  world.add(layer_, place.worldPosition(), state, mesh.vertices(), mesh.indices());
}

const engine::Picture* Surface::picture(engine::Assets& assets) {
  if (!found_) {
    const std::string path = fmt::format("Assets/GameRes/UI/{}.png", pictureName_);
    found_ = pictureName_.empty() ? nullptr : assets.load<engine::Picture>("ui", path);
    if (!*found_ && !pictureName_.empty()) engine::logWarning("there is no picture {} for a room", path);
  }
  return found_->get();
}

void Surface::shown() { Scenery::Instance().surfaces_.push_back(this); }

void Surface::hidden() {
  if (Scenery::exists()) std::erase(Scenery::Instance().surfaces_, this);
}

const engine::Fields& Surface::fields() {
  using S = Surface;
  static const engine::Fields list = engine::Fields::of<S, engine::SurfaceShape>({
      {"picture", &S::pictureName_, "none: plain colour", {.refersTo = "picture"}},
      {"look", &S::look_, "Lit by the room's lamps; Glows; or Sky, a window"},
      {"layer", &S::layer_, "Room: drawn in the order of the template; Upright: from far to near"},
  });
  return list;
}

engine::Lamp RoomLamp::lamp() const {
  return {.place = object().transform.worldPosition(), .color = color_, .reach = reach_};
}

void RoomLamp::shown() { Scenery::Instance().lamps_.push_back(this); }

void RoomLamp::hidden() {
  if (Scenery::exists()) std::erase(Scenery::Instance().lamps_, this);
}

const engine::Fields& RoomLamp::fields() {
  using L = RoomLamp;
  static const engine::Fields list = engine::Fields::of<L>({
      {"color", &L::color_, "what it colours; its alpha says how far"},
      {"reach", &L::reach_, "where its light ends, in world units", {.min = 0.1}},
  });
  return list;
}

}  // namespace game
