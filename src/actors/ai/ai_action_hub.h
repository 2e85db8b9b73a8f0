// Chooses a monster's next action. Every frame it checks which actions of the AI group are usable, and it sends
// the command for one of them, as input does for the hero. Owned and driven by the ActorAIModule.
#pragma once

#include <vector>

namespace game {

class BaseActor;
struct ResAIAction;
struct ResAIGroup;

class AIActionHub {
 public:
  explicit AIActionHub(BaseActor& subject) : subject_(subject) {}

  void SetAIActionConfig(const ResAIGroup& group);

  // Collects the actions that are off cooldown and whose distance and angle conditions the hero meets.
  void UpdateReadiedAIActionIDList(const BaseActor& hero);
  bool isAnyReadied() const { return !state_.ReadiedAIActionIDList.empty(); }

  void Update();  // May choose an action and send its command.

  bool has(int actionID) const;  // Takes a ResAction id.

  struct Choice {
    const ResAIAction* row = nullptr;
    float weight = 0;
    friend bool operator==(const Choice&, const Choice&) = default;
  };
  struct State {
    std::vector<Choice> choices;             // in the group's order
    std::vector<int> ReadiedAIActionIDList;  // parallel to the weight list
    std::vector<float> ReadiedAIActionWeightList;
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset();

 private:
  BaseActor& subject_;
  State state_;
};

}  // namespace game
