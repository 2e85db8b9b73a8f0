// Holds the environment's lights by name. The light named "FollowLight" follows the hero and keeps its own height.
// Owned by the running game, whose Game state updates it once per frame.
#pragma once

#include <span>
#include <vector>

#include "engine/scene/ref.h"
#include "framework/current.h"
#include "presentation/environment/environment_def.h"

namespace game {

class LightManager : public Current<LightManager> {
 public:
  void RegisterLights(std::span<const LightDef> lights);  // of two with the same name, the first is kept
  void UnregisterLights(std::span<const LightDef> lights);

  // Does nothing if there is no "FollowLight".
  void SetFollowLightOn(const engine::ObjectRef& traceActor);
  void SetFollowLightOff() { trace_ = {}; }
  void Update();

  std::span<const LightDef> lights() const { return lights_; }

 private:
  LightDef* find(std::string_view name);

  std::vector<LightDef> lights_;
  engine::ObjectRef trace_;  // the object that the light follows
};

}  // namespace game
