// Waypoints: rectangles on the ground that rooms and triggers add for the hero. Each is a task for auto battle. A
// skill effect can also send the hero to the next waypoint; it then walks there regardless of input and auto
// battle. Belongs to the running game, which calls Update() once per frame, before PlayerAIEventManager::Update().
#pragma once

#include <span>
#include <vector>

#include "engine/core/math.h"

namespace game {

class ActorManager;
class PlayerAIEventManager;

struct PathFindUnit {
  int UnitUid = 0;
  engine::Vec3 UnitCenter{0, 0, 0};
  engine::Vec2 UnitSize{0, 0};  // along x and z
  bool isPastdue = false;       // the hero has reached it
};

class PathFindUnitManager {
 public:
  PathFindUnitManager(ActorManager& actors, PlayerAIEventManager& tasks) : actors_(actors), tasks_(tasks) {}

  void AddPathFindUnit(engine::Vec3 center, engine::Vec2 size);
  void FindNextPathFindUnit();  // Leads the hero to the first waypoint that it can reach and has not yet.
  void Update();
  void Reset();

  std::span<const PathFindUnit> PathFindUnits() const { return units_; }  // in the order added

 private:
  static constexpr int startUid = 191919;

  void keepLeading(PathFindUnit& unit);
  void arrive(PathFindUnit& unit);

  ActorManager& actors_;
  PlayerAIEventManager& tasks_;
  std::vector<PathFindUnit> units_;
};

}  // namespace game
