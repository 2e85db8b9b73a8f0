// What areas and waypoints need to know of rooms and interactables. app/ fills it.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/math.h"

namespace game {

class BaseEntity;

struct TriggerHooks {
  // Returns the centre of the current room or hallway, along x and z.
  std::function<engine::Vec2()> placeCenter = [] { return engine::Vec2{0, 0}; };
  // Appends the live interactables that are falling objects. It is called in every frame that has an area.
  std::function<void(std::vector<const BaseEntity*>&)> addFallingObjects = [](auto&) {};
};

}  // namespace game
