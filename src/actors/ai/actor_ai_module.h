// The mind of a monster: when it strikes, and where it goes. What it may do, and how it moves meanwhile, stands in
// a group of rows, which effects may change for another one in the middle of a fight. Owned by the actor; the
// player has one too, which sleeps. It runs before the actor takes his commands, so that what it decides can begin
// in the same frame.
#pragma once

#include "actors/ai/ai_action_hub.h"
#include "actors/ai/ai_move_hub.h"

namespace game {

class BaseActor;
struct ResAIGroup;
struct ResAction;

enum class AIState {
  None = 0,     // it has just begun to think
  Using = 1,    // an action runs
  Normal = 2,   // there is something that it could do now
  Wait = 3,     // it rests after an action
  Special = 4,  // there is nothing that it could do
};

class ActorAIModule {
 public:
  explicit ActorAIModule(BaseActor& subject) : AIMoveHub(subject), AIActionHub(subject), subject_(subject) {}

  void Awake();
  void Update();
  void Reset();

  void SetAIGroupID(int groupID);  // 0: it no longer thinks

  // An action of the monster begins, and has ended.
  void MessageEnterUsingState(int actionID);
  void MessageExitUsingState(int actionID);

  bool IsInState(AIState state) const { return state_.CurAIState == state; }

  game::AIMoveHub AIMoveHub;
  game::AIActionHub AIActionHub;

  struct State {
    bool enabled = false;
    const ResAIGroup* CurResAIGroup = nullptr;     // none: it doesn't think
    const ResAction* CurUsingResAction = nullptr;  // the first of a chain
    AIState CurAIState = AIState::None;
    float CurWaitTick = 0;  // seconds
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }

 private:
  void UpdateAIState();
  void decide();
  void ChangeAIState(AIState state);

  BaseActor& subject_;
  State state_;
};

}  // namespace game
