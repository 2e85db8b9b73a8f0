// Movement other than walking: knockback, recoil, dashing at an enemy, and being held in place. Each results in a
// move request (see ActorMoveInfoModule). Owned by the actor.
#pragma once

#include "actors/movement/move_info.h"

namespace game {

class ActorAction;
class BaseActor;
struct ResAction;
struct ResSkillEffect;

class ActorForcedMove {
 public:
  explicit ActorForcedMove(BaseActor& subject) : subject_(subject) {}

  // Knocks the actor back along the line from `from` to either the actor or the hit box's centre; the effect
  // chooses.
  void Backoff(engine::Vec3 hitColliderCenter, engine::Vec3 from, const ResSkillEffect& effect,
               MoveInfoSource source);
  void BackPush(engine::Vec3 backDirect, const ResSkillEffect& effect, MoveInfoSource source);
  void CustomMove(const MoveInfo& wanted);  // Also turns the actor in that direction.

  // --- dash: the hero may leap at an enemy when the next attack of a combo starts ---
  void SetIsCanDash(bool isCanDash);
  struct DashResult {
    bool isStarted = false;
    int targetUid = 0;  // also set if the dash is refused, for example because the target is too close
  };
  DashResult ExcuteDash(const ActorAction& action);

  // --- brake: the actor is led to a goal and ignores the stick; park: it neither moves nor turns ---
  void SetBrake(bool isSetBrake, int uid);
  bool GetIsBraking() const { return state_.IsBraking; }
  int GetBrakeTargetUid() const { return state_.BrakingTargetUid; }
  void SetPark(bool isSetPark) { state_.IsParking = isSetPark; }
  bool GetIsParking() const { return state_.IsParking; }
  void release();  // Ends both. A walk that still went on would end in a park.

  void updateTimedStates();  // Called every frame.

  struct State {
    bool IsCanDash = false;
    double dashEndTick = 0;  // game time
    bool IsBraking = false;
    int BrakingTargetUid = -1;
    bool IsParking = false;
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset() { state_ = {}; }

 private:
  bool dashAt(const BaseActor& target, const ResAction& action);

  BaseActor& subject_;
  State state_;
};

}  // namespace game
