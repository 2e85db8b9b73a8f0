// Finds an actor's opponents and sets its pathfinding goal. A monster always targets the hero, at any distance;
// the hero targets enemies in range. Owned by the actor; stateless, so it can be queried at any time.
#pragma once

#include "engine/core/math.h"
#include "entities/entity_types.h"

namespace game {

class BaseActor;

// How an unwalkable position is corrected: to the nearest walkable cell (Cross), or along the grid's diagonal
// (Direct).
enum class FindSimilarNodeType { None = 0, Cross = 1, Direct = 2 };

class ActorTargeting {
 public:
  explicit ActorTargeting(BaseActor& subject) : subject_(subject) {}

  // --- opponents; null if none is in range, and the later actor wins a tie ---
  BaseActor* SearchRadarSensorsActor() const;  // the nearest in the room
  BaseActor* GetMinDistOppo() const;           // the nearest in attack range
  BaseActor* GetMaxDisOppo() const;            // the farthest in the room
  BaseActor* GetRandNeighbor(EntityCamp camp, float maxFindDist, int exceptUid) const;

  // --- directions on the ground, not normalized ---
  engine::Vec3 GetToOppoActorDirect() const;  // to the farthest opponent, else the attack direction
  engine::Vec3 GetRealAcionDirect(
      const BaseActor* opponent = nullptr) const;  // to `opponent`, else to the nearest, else zero
  float GetOffsetEnemyAngle() const;               // of the first enemy, from screen right; 0 if there is none

  float GetSwordDistanceConfig(int index) const;  // 0 gives the search radius, others the weapon's range
  bool IsTargetActorOutofsight(const BaseActor& target) const;
  // Returns the quadrant of the screen around `targetPos` that the actor is in: 0 is the upper right one, and they
  // go on counterclockwise.
  int GetRelativeQuadrant(engine::Vec3 targetPos) const;

  // --- pathfinding goal ---
  void SetTargetPos(engine::Vec3 pos, FindSimilarNodeType type);
  void FindNextInteractableGo();  // leads the hero to the next task of auto battle
  int nextPathCell();             // NavMap::none if the goal is reached or unreachable

 private:
  BaseActor& subject_;
};

}  // namespace game
