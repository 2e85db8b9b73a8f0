// The one wish to move that an actor follows. Whoever wants the actor to go somewhere says so here; he is not
// heard while a stronger wish runs, and an equal one takes its place. Owned by the actor, advanced once a frame.
#pragma once

#include "actors/movement/move_info.h"

namespace game {

class BaseActor;
struct ResSkillEffect;

class ActorMoveInfoModule {
 public:
  explicit ActorMoveInfoModule(BaseActor& subject) : subject_(subject) {}

  const MoveInfo& CurrentMoveInfo() const { return state_.current; }

  void SetCurMoveInfo(const MoveInfo& wanted);
  // As the arguments of a blow that drives back say: those who resist it stay.
  void SetCurMoveInfo(const ResSkillEffect& effect, engine::Vec3 direct, MoveInfoSource source);

  // Of the running wish, if any; the speed only when its source is no stronger.
  void SetCurrentMoveInfoDirect(engine::Vec3 direct);
  void SetCurrentMoveInfoSpeed(float speed, MoveInfoSource source);

  void Update();
  void Clear() { state_.current = {}; }
  void ClearWhenActionDeath(MoveInfoSource source) {  // that of the action
    if (state_.current.Source == source) Clear();
  }

  struct State {
    MoveInfo current;
    int uid = 0;  // of the next one
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset() { state_ = {}; }

 private:
  void advance(MoveInfo& running);

  BaseActor& subject_;
  State state_;
};

}  // namespace game
