#include "presentation/environment/light_manager.h"

#include <algorithm>

#include "engine/scene/object.h"

namespace game {
namespace {

constexpr std::string_view followLight = "FollowLight";

}  // namespace

void LightManager::RegisterLights(std::span<const LightDef> lights) {
  for (const LightDef& light : lights)
    if (!find(light.name)) lights_.push_back(light);
}

void LightManager::UnregisterLights(std::span<const LightDef> lights) {
  for (const LightDef& light : lights) {
    if (light.name == followLight) SetFollowLightOff();
    std::erase_if(lights_, [&](const LightDef& one) { return one.name == light.name; });
  }
}

void LightManager::SetFollowLightOn(const engine::ObjectRef& traceActor) {
  if (find(followLight)) trace_ = traceActor;
}

void LightManager::Update() {
  if (!trace_) return;
  const engine::Vec3 actor = trace_->transform.worldPosition();
  if (LightDef* light = find(followLight)) light->position = {actor.x, light->position.y, actor.z};
}

LightDef* LightManager::find(std::string_view name) {
  const auto found = std::ranges::find(lights_, name, &LightDef::name);
  return found == lights_.end() ? nullptr : &*found;
}

}  // namespace game
