// An actor is awake and performs no action: he stands, walks and looks for his next action. The player goes where
// the stick says; everybody else, and he too under auto battle, goes to his TargetPos by a path over the grid.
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
    engine::Vec3 Direct{0, 0, 0};  // of length 1, or none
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
  void findPath(int from, engine::Vec3 targetPos);

  struct State {
    FreeSubStates subState = FreeSubStates::None;
    double returnToZeroTick = 0;  // game time until which he keeps looking where the stick was
    bool isFirstSlientScaled = false;
    std::optional<engine::Vec3> preTargetPos;  // to which a path was looked for, if any was
    bool isOffGrid = false;
  };
  State state_;
};

}  // namespace game
