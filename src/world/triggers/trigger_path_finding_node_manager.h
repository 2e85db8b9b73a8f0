// Turns authored waypoints into those of PathFindUnitManager, placed in the current room or hallway. Belongs to
// the running game.
#pragma once

#include <string_view>

#include "engine/core/math.h"

namespace game {

class PathFindUnitManager;
struct TriggerAssets;
struct TriggerHooks;

class TriggerPathFindingNodeManager {
 public:
  TriggerPathFindingNodeManager(const TriggerAssets& assets, const TriggerHooks& hooks,
                                PathFindUnitManager& waypoints)
      : assets_(assets), hooks_(hooks), waypoints_(waypoints) {}

  void CreatePathFindingNode(std::string_view name);                // does nothing if there is no such record
  void CreatePathFindingNode(engine::Vec3 pos, engine::Vec2 size);  // `pos` is from the centre of the place

 private:
  const TriggerAssets& assets_;
  const TriggerHooks& hooks_;
  PathFindUnitManager& waypoints_;
};

}  // namespace game
