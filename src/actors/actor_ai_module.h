// The mind of a monster: when it strikes, and where it goes. Owned by the actor; the player has one too, which
// sleeps.
//
// It has no thoughts yet: a monster stands where it is.
#pragma once

namespace game {

class BaseActor;

class ActorAIModule {
 public:
  explicit ActorAIModule(BaseActor& subject) : subject_(subject) {}

  void Awake() {}
  void Update() {}
  void Reset() {}

  void SetAIGroupID(int) {}

  // An action of the monster begins, and has ended.
  void MessageEnterUsingState(int) {}
  void MessageExitUsingState(int) {}

 private:
  [[maybe_unused]] BaseActor& subject_;
};

}  // namespace game
