// The charge of a master who runs into walls: he rebounds so many times, and the next wall ends it. The charge and
// the rebounds are actions of his; this keeps the count and the directions between them. Owned by the actor.
#pragma once

#include "engine/core/math.h"

namespace game {

class BaseActor;
struct ResSkillEffect;

class ActorWallBump {
 public:
  explicit ActorWallBump(BaseActor& subject) : subject_(subject) {}

  void StartBumpWall(const ResSkillEffect& effect);  // nothing when it has begun
  // The mover met a wall on the way along `direct`; which of the two axes is still free.
  void hitWall(engine::Vec3 direct, bool walkableX, bool walkableZ);
  void ExcuteReboundBumpWall();
  void EndBumpWall();

  bool IsStartBump() const { return state_.IsStartBump; }
  bool IsCanBumpRebound() const { return state_.IsStartBump && state_.BumpedCount < state_.BumpCount; }
  bool IsNeedEndBump() const { return state_.IsStartBump && state_.BumpedCount >= state_.BumpCount; }

  // Towards whom the next charge goes, as the warning before it has shown.
  void aimAt(engine::Vec3 direct, engine::Vec3 opponent) {
    state_.CacheBumpDirect = direct, state_.CacheBumpOppoPos = opponent;
  }
  engine::Vec3 CacheBumpDirect() const { return state_.CacheBumpDirect; }
  engine::Vec3 CacheBumpOppoPos() const { return state_.CacheBumpOppoPos; }

  struct State {
    bool IsStartBump = false;
    int BumpCount = 0;  // rebounds that he may make
    int BumpedCount = 0;
    engine::Vec3 preMovedirect{0, 0, 0};  // in which he met the wall
    bool walkableX = false, walkableZ = false;
    engine::Vec3 CacheBumpDirect{0, 0, 0};
    engine::Vec3 CacheBumpOppoPos{0, 0, 0};
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset() { state_ = {}; }

 private:
  bool isAimedBefore(int windUpID) const;  // the wind-up has said where the charge goes
  engine::Vec3 GetBumpDirectForFirst() const;
  engine::Vec3 GetBumpDirectForRebound() const;

  BaseActor& subject_;
  State state_;
};

}  // namespace game
