// The state of an active actor between actions: it stands or walks, and waits for its next action. The hero
// follows the stick. Monsters, and the hero under auto battle, follow a path over the grid to their TargetPos.
#pragma once

#include <optional>

#include "actors/states/actor_state_base.h"
#include "engine/core/math.h"

namespace game {

class ActorStateRFree final : public ActorStateBase {
 public:
  ActorStateRFree(BaseActor& subject, EntityStatesMachine& fsm)
      : ActorStateBase(subject, fsm, EntityStateID::RFree) {}

  void Enter() override;
  void Update() override;
  void Leave() override;
  void Reset() override;

 private:
  enum class FreeSubStates { None, Idle, Move };
  struct MoveResult {
    engine::Vec3 Direct{0, 0, 0};  // normalized, or zero
    float Speed = 0;
  };

  void ChangeSubState(FreeSubStates state, float speed = 1);
  void updateStiffness();
  void holdStiff();
  void moveByStick(engine::Vec2 stick);
  void moveByPath();
  void walk(engine::Vec3 direct, float speed);
  float walkingSpeed() const;

  engine::Vec3 GetActorAutoAimData();
  MoveResult UpdateAutoFindPath(engine::Vec3 targetPos);
  bool isWayBlocked(int here, int next) const;
  bool isPushedAway(int here, engine::Vec3 targetPos) const;
  MoveResult headFor(int node) const;
  void findPath(int from, engine::Vec3 targetPos);

  struct State {
    FreeSubStates subState = FreeSubStates::None;
    double returnToZeroTick = 0;  // game time until which the last stick direction is kept
    bool isFirstSlientScaled = false;
    std::optional<engine::Vec3> preTargetPos;  // goal of the last path search, if any
    std::optional<int> blockedStart;           // the cell where that search started, if it was blocked
    bool isOffGrid = false;
  };
  State state_;
};

}  // namespace game
