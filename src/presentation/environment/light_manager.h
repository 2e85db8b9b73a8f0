// The lights of the environment by their names. The one called "FollowLight" goes with the player, at its own
// height. Belongs to the running game, whose Game state updates it once a frame.
#pragma once

#include <span>
#include <vector>

#include "engine/scene/ref.h"
#include "framework/current.h"
#include "presentation/environment/environment_def.h"

namespace game {

class LightManager : public Current<LightManager> {
 public:
  void RegisterLights(std::span<const LightDef> lights);  // of two with one name the first counts
  void UnregisterLights(std::span<const LightDef> lights);

  // Does nothing where there is no such light.
  void SetFollowLightOn(const engine::ObjectRef& traceActor);
  void SetFollowLightOff() { trace_ = {}; }
  void Update();

  std::span<const LightDef> lights() const { return lights_; }

 private:
  LightDef* find(std::string_view name);

  std::vector<LightDef> lights_;
  engine::ObjectRef trace_;  // whom the light follows
};

}  // namespace game
