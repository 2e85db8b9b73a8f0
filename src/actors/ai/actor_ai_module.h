// A monster's AI: it decides when the monster attacks and where it walks. The actions and move rules come from a
// ResAIGroup, which skill effects can swap during a fight. Owned by the actor; the hero's is disabled. It runs
// before the ActionManager picks a command, so that a chosen action can start in the same frame.
#pragma once

#include "actors/ai/ai_action_hub.h"
#include "actors/ai/ai_move_hub.h"

namespace game {

class BaseActor;
struct ResAIGroup;
struct ResAction;

enum class AIState {
  None = 0,     // just started
  Using = 1,    // an action is running
  Normal = 2,   // an action is available
  Wait = 3,     // resting after an action
  Special = 4,  // no action is available
};

class ActorAIModule {
 public:
  explicit ActorAIModule(BaseActor& subject) : AIMoveHub(subject), AIActionHub(subject), subject_(subject) {}

  void Awake();
  void Update();
  void Reset();

  void SetAIGroupID(int groupID);  // 0 turns the AI off

  // Called when an action of the monster starts and ends.
  void MessageEnterUsingState(int actionID);
  void MessageExitUsingState(int actionID);

  bool IsInState(AIState state) const { return state_.CurAIState == state; }

  game::AIMoveHub AIMoveHub;
  game::AIActionHub AIActionHub;

  struct State {
    bool enabled = false;
    const ResAIGroup* CurResAIGroup = nullptr;     // null while the AI is off
    const ResAction* CurUsingResAction = nullptr;  // the first action of a chain
    AIState CurAIState = AIState::None;
    float CurWaitTick = 0;  // in seconds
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
