// Whom an actor fights, and where he walks to by himself. A monster always means the player, however far he is;
// the player means who is near. Owned by the actor; asked at any time, it keeps nothing.
#pragma once

#include "engine/core/math.h"
#include "entities/entity_types.h"

namespace game {

class BaseActor;

// How a place that can't be walked on is mended: to the nearest one, or along the diagonal of the grid.
enum class FindSimilarNodeType { None = 0, Cross = 1, Direct = 2 };

class ActorTargeting {
 public:
  explicit ActorTargeting(BaseActor& subject) : subject_(subject) {}

  // --- opponents; none when there is none in reach, and of two at one distance the later one ---
  BaseActor* SearchRadarSensorsActor() const;  // the nearest in the room
  BaseActor* GetMinDistOppo() const;           // the nearest to strike at
  BaseActor* GetMaxDisOppo() const;            // the farthest in the room
  BaseActor* GetRandNeighbor(EntityCamp camp, float maxFindDist, int exceptUid) const;

  // --- ways on the ground, not of length 1 ---
  engine::Vec3 GetToOppoActorDirect() const;  // to the farthest; his blows' when none
  engine::Vec3 GetRealAcionDirect(
      const BaseActor* opponent = nullptr) const;  // to it or the nearest; zero when none
  float GetOffsetEnemyAngle() const;  // of the first enemy, from the screen's right; 0 when there is none

  float GetSwordDistanceConfig(int index) const;  // 0: the room's, else the reach of his weapon

  void SetTargetPos(engine::Vec3 pos, FindSimilarNodeType type);

 private:
  BaseActor& subject_;
};

}  // namespace game
