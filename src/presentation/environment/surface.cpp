#include "presentation/environment/surface.h"

#include "engine/data/fields.h"
#include "engine/particles/material.h"
#include "engine/scene/object.h"
#include "presentation/environment/scenery.h"
#include "presentation/environment/scenery_bounds.h"

namespace game {

void Surface::created() {
  if (Scenery::exists()) Scenery::Instance().prepare(*this);
}

void Surface::shown() {
  Scenery& scenery = Scenery::Instance();
  scenery.surfaces_.push_back(this);
  bounds_.reset();
  if (!repeats()) cell_ = scenery.atlas_.add(sprite);
}

void Surface::hidden() {
  if (Scenery::exists()) std::erase(Scenery::Instance().surfaces_, this);
}

bool Surface::mayBeInView() {
  if (!bounds_) bounds_ = object().getInParents<SceneryBounds>();
  const SceneryBounds* bounds = bounds_->get();
  return !bounds || bounds->isInView();
}

const engine::Fields& Surface::fields() {
  using S = Surface;
  static const engine::Fields list = engine::Fields::of<S, engine::SurfaceShape>({
      {"sprite", &S::sprite, "the sprite's name; empty for a plain colour", {.refersTo = "sprite"}},
      {"look", &S::look, "Lit by the room's lamps, Bright (unlit), Glows (additive) or Sky (a window)"},
      {"layer", &S::layer, "Room: drawn in the order of the template; Upright: from far to near"},
  });
  return list;
}

engine::Lamp RoomLamp::lamp() const {
  return {.position = object().transform.worldPosition(), .color = color_, .reach = reach_};
}

void RoomLamp::shown() { Scenery::Instance().lamps_.push_back(this); }

void RoomLamp::hidden() {
  if (Scenery::exists()) std::erase(Scenery::Instance().lamps_, this);
}

const engine::Fields& RoomLamp::fields() {
  using L = RoomLamp;
  static const engine::Fields list = engine::Fields::of<L>({
      {"color", &L::color_, "the tint; its alpha is the strength"},
      {"reach", &L::reach_, "the light's radius, in world units", {.min = 0.1}},
  });
  return list;
}

}  // namespace game
