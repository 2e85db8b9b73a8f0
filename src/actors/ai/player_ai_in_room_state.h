// What auto battle does in a room. It walks to the nearest enemy and strikes as soon as he is in reach; rolls in
// between, when it may; as a giant it runs through the farthest one instead. When nobody is left it does what
// there is to do (see PlayerAIEventManager), and then stands. Owned by the PlayerAI.
#pragma once

#include "engine/core/math.h"

namespace game {

class BaseActor;
class PlayerAI;

class PlayerAIInRoomState {
 public:
  PlayerAIInRoomState(PlayerAI& mind, BaseActor& actor) : mind_(mind), actor_(actor) {}

  void Enter();
  void Update();

 private:
  void yieldToStick();
  void UpdatePlayerAI();
  void lookForWork();
  void SetHugeTargetPos();

  void stay();
  void walkTo(engine::Vec3 place, float shortOfIt = 0);  // below 0: on beyond it
  int nextCellOfWay();
  void rollOnHisWay();
  bool isRollDue(bool isOnlyWithAllCharges) const;

  PlayerAI& mind_;
  BaseActor& actor_;
  double preSetHugeTargetPosTick_ = 0;  // game time
};

}  // namespace game
