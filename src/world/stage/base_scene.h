// Builds the rooms and hallways of a level outside a run, with a RoomsManager of its own. No room is entered and
// no hero is placed. The objects stay below the level's root when the BaseScene ends.
#pragma once

#include <string_view>

#include "world/rooms/rooms_manager.h"

namespace game {

class BaseScene {
 public:
  // The level and the style must have passed the LevelCheck. A missing level is logged, and builds nothing.
  BaseScene(engine::Scene& scene, engine::Assets& assets, engine::Templates& templates, std::string_view name,
            const RoomStyleSO& style);

  RoomsManager roomsManager;
};

}  // namespace game
