#include "presentation/environment/cutaway.h"

#include <algorithm>

#include "engine/data/fields.h"
#include "engine/scene/scene.h"
#include "engine/world/view.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/environment/scenery.h"
#include "presentation/environment/surface.h"

namespace game {
namespace {

constexpr float fadeSeconds = 0.2f;

}  // namespace

bool Cutaway::hidesAllBehind(const engine::View& view) const {
  const engine::Vec3 top = object().transform.worldPosition() + engine::up * height_;
  return opacity_ == 1 && view.toPixel(top).y >= view.screen.y;
}

void Cutaway::created() {
  std::vector<Surface*> below;
  object().collect(below);
  surfaces_.assign(below.begin(), below.end());
}

void Cutaway::shown() { Scenery::Instance().cutaways_.push_back(this); }

void Cutaway::hidden() {
  if (Scenery::exists()) std::erase(Scenery::Instance().cutaways_, this);
}

void Cutaway::lateFrame() {
  const engine::Object* hero = CameraManager::Instance().home();
  if (!hero) return;
  const bool isBehind = hero->transform.worldPosition().z > object().transform.worldPosition().z - lead_;
  const float goal = isBehind ? 0 : 1;
  const float step = hasSeenHero_ ? scene().frameTime() / fadeSeconds : 1;
  hasSeenHero_ = true;
  if (opacity_ == goal) return;
  opacity_ = std::clamp(goal, opacity_ - step, opacity_ + step);
  for (const auto& surface : surfaces_)
    if (surface) surface->opacity = opacity_;
}

const engine::Fields& Cutaway::fields() {
  static const engine::Fields list = engine::Fields::of<Cutaway>({
      {"height", &Cutaway::height_, "of the wall, in world units", {.min = 0}},
      {"lead", &Cutaway::lead_, "it begins to fade when the hero is this far in front of it"},
  });
  return list;
}

}  // namespace game
