// Waypoints: rectangles on the ground that rooms and triggers lay out for the player. Each is a task for auto
// battle. An effect can also send him to the next one: then he walks there by himself, whatever his hands and his
// mind want, until he is in it. Belongs to the running game, which asks once a frame where he stands, before the
// tasks are cleared up.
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
  bool isPastdue = false;       // he was there
};

class PathFindUnitManager {
 public:
  PathFindUnitManager(ActorManager& actors, PlayerAIEventManager& tasks) : actors_(actors), tasks_(tasks) {}

  void AddPathFindUnit(engine::Vec3 center, engine::Vec2 size);
  void FindNextPathFindUnit();  // he walks to the first one in which he wasn't yet
  void Update();
  void Reset();

  std::span<const PathFindUnit> PathFindUnits() const { return units_; }  // as they were laid

 private:
  static constexpr int startUid = 191919;

  void arrive(PathFindUnit& unit);

  ActorManager& actors_;
  PlayerAIEventManager& tasks_;
  std::vector<PathFindUnit> units_;
};

}  // namespace game
