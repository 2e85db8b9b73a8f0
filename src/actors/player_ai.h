// The mind that plays for the player while he lets it: auto battle. Owned by the actor who became the player.
//
// It has no thoughts yet: he only does what he is told.
#pragma once

namespace game {

class BaseActor;

class PlayerAI {
 public:
  static constexpr float AutoRollAngle = 10;  // by which its rolls pass their target, in degrees

  explicit PlayerAI(BaseActor& subject) : subject_(subject) {}

  void EnterRunning() {}
  void Update() {}
  void Reset() { IsPlayerAIing = false; }

  bool IsPlayerAIing = false;  // the last command was its own

  // A roll begins, and has ended.
  void SetPreRollStartTickSecond() {}
  void SetPreRollFinishTickSecond() {}

  // The player holds the move stick, or doesn't.
  void EnableMoveStick() {}
  void DisEnableMoveStick() {}

 private:
  [[maybe_unused]] BaseActor& subject_;
};

}  // namespace game
