// Holds the one move request that an actor follows. A new request is ignored while one of higher priority runs;
// otherwise it replaces the current one. Owned by the actor and updated once per frame.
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
  // Builds the request from a knockback or recoil effect. An actor with enough backoffResist ignores a knockback.
  void SetCurMoveInfo(const ResSkillEffect& effect, engine::Vec3 direct, MoveInfoSource source);

  // Change the running request, if there is one. The speed only changes if `source` has at least its priority.
  void SetCurrentMoveInfoDirect(engine::Vec3 direct);
  void SetCurrentMoveInfoSpeed(float speed, MoveInfoSource source);

  void Update();
  void Clear() { state_.current = {}; }
  void ClearWhenActionDeath(MoveInfoSource source) {  // Clears only a request from `source`.
    if (state_.current.Source == source) Clear();
  }

  struct State {
    MoveInfo current;
    int uid = 0;  // for the next request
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
