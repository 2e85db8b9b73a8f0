// Movement that an actor doesn't walk: driven back by a blow, recoiling from his own, dashing at an enemy, held
// where he is. All of it ends in one wish to move (see ActorMoveInfoModule). Owned by the actor.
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

  // Away from `from`; of the two places the effect says which one he is driven from: his own, or the box's middle.
  void Backoff(engine::Vec3 hitColliderCenter, engine::Vec3 from, const ResSkillEffect& effect,
               MoveInfoSource source);
  void BackPush(engine::Vec3 backDirect, const ResSkillEffect& effect, MoveInfoSource source);
  void CustomMove(const MoveInfo& wanted);  // he looks that way, too

  // --- dash: the player may leap at an enemy when the next attack of a combo begins ---
  void SetIsCanDash(bool isCanDash);
  // The uid of the enemy at whom he dashes; 0 when he doesn't.
  int ExcuteDash(const ActorAction& action);

  // --- brake: he walks to a thing by himself; park: he stands and doesn't turn ---
  void SetBrake(bool isSetBrake, int uid);
  bool GetIsBraking() const { return state_.IsBraking; }
  int GetBrakeTargetUid() const { return state_.BrakingTargetUid; }
  void SetPark(bool isSetPark) { state_.IsParking = isSetPark; }
  bool GetIsParking() const { return state_.IsParking; }

  void closeWindows();  // every frame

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
