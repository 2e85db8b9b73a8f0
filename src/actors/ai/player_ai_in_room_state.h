// Auto battle inside a room. The hero walks to the nearest enemy, attacks once it is in range, and rolls in
// between if allowed. As a giant it runs through the farthest enemy instead. With no enemies left, it works
// through the tasks of the PlayerAIEventManager and then stands still. Owned by the PlayerAI.
#pragma once

#include "engine/core/math.h"

namespace game {

class BaseActor;
class PlayerAI;

class PlayerAIInRoomState {
 public:
  PlayerAIInRoomState(PlayerAI& ai, BaseActor& actor) : ai_(ai), actor_(actor) {}

  void Enter();
  void Update();

 private:
  void yieldToStick();
  void UpdatePlayerAI();
  void doNextTask();
  void SetHugeTargetPos();

  void stay();
  void walkTo(engine::Vec3 pos, float shortOfIt = 0);  // A negative `shortOfIt` overshoots.
  void rollAlongPath();
  bool isRollDue(bool isOnlyWithAllCharges) const;

  PlayerAI& ai_;
  BaseActor& actor_;
  double preSetHugeTargetPosTick_ = 0;  // game time
};

}  // namespace game
