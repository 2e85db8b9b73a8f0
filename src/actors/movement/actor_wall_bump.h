// A boss's wall charge: the boss rebounds from walls a set number of times, and the next wall ends the charge. The
// charge and the rebounds are actions; this class keeps the count and directions between them. Owned by the actor.
#pragma once

#include "engine/core/math.h"

namespace game {

class BaseActor;
struct ResSkillEffect;

class ActorWallBump {
 public:
  explicit ActorWallBump(BaseActor& subject) : subject_(subject) {}

  void StartBumpWall(const ResSkillEffect& effect);  // Does nothing if a charge is running.
  // Called when movement along `direct` is blocked. The flags tell which axes are still free.
  void hitWall(engine::Vec3 direct, bool walkableX, bool walkableZ);
  void ExcuteReboundBumpWall();
  void EndBumpWall();
  void cancel();  // ends the charge, but leaves the running move alone, which may be a knock-back

  bool IsStartBump() const { return state_.IsStartBump; }
  bool IsCanBumpRebound() const { return state_.IsStartBump && state_.BumpedCount < state_.BumpCount; }
  bool IsNeedEndBump() const { return state_.IsStartBump && state_.BumpedCount >= state_.BumpCount; }

  // Stores the aim of the next charge, as its warning marker has shown it.
  void aimAt(engine::Vec3 direct, engine::Vec3 opponent) {
    state_.CacheBumpDirect = direct, state_.CacheBumpOppoPos = opponent;
  }
  engine::Vec3 CacheBumpDirect() const { return state_.CacheBumpDirect; }
  engine::Vec3 CacheBumpOppoPos() const { return state_.CacheBumpOppoPos; }

  struct State {
    bool IsStartBump = false;
    int BumpCount = 0;  // rebounds allowed
    int BumpedCount = 0;
    engine::Vec3 preMovedirect{0, 0, 0};  // direction in which the wall was hit
    bool walkableX = false, walkableZ = false;
    engine::Vec3 CacheBumpDirect{0, 0, 0};
    engine::Vec3 CacheBumpOppoPos{0, 0, 0};
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset() { state_ = {}; }

 private:
  bool isAimedBefore(int windUpID) const;  // true if the wind-up fixes the charge's direction
  engine::Vec3 GetBumpDirectForFirst() const;
  engine::Vec3 GetBumpDirectForRebound() const;

  BaseActor& subject_;
  State state_;
};

}  // namespace game
