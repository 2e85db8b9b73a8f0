// What a monster does next. It knows the actions of its mind's group, sees each frame which of them it could use
// now, and sends the command for one of them, as a hand would for the hero. Owned by the ActorAIModule, which
// says when.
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

  // Those that have cooled down, and for which the player stands right.
  void UpdateReadiedAIActionIDList(const BaseActor& player);
  bool isAnyReadied() const { return !state_.ReadiedAIActionIDList.empty(); }

  void Update();  // may choose one

  bool has(int actionID) const;  // of ResAction

  struct Choice {
    const ResAIAction* row = nullptr;
    float weight = 0;
    friend bool operator==(const Choice&, const Choice&) = default;
  };
  struct State {
    std::vector<Choice> choices;             // in the group's order
    std::vector<int> ReadiedAIActionIDList;  // these two side by side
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
