// Chooses where a monster walks between attacks. Each move rule matches a range of distances to the hero and
// defines how to pick a destination. A chosen rule lasts for its interval; then all rules are checked again. Owned
// and driven by the ActorAIModule, which supplies the rules. ActorStateRFree does the walking.
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "engine/core/math.h"

namespace game {

class BaseActor;
struct ResAIMove;
struct SectorDef;

class AIMoveHub {
 public:
  explicit AIMoveHub(BaseActor& subject) : subject_(subject) {}

  void SetAIMoveConfig(std::span<const int> ruleIDs);  // The next Update() checks the new rules.
  void Update(const BaseActor& hero);

  struct State {
    std::vector<const ResAIMove*> aIMoveList;
    float curStateTimeSecond = 0;  // since a rule was chosen
    float maxStateStayTimeSecond = -1;
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset();

 private:
  void ChangeAIMoveStatus(const ResAIMove& rule, engine::Vec3 hero);
  std::optional<engine::Vec3> FindTargetPos(const ResAIMove& rule, engine::Vec3 hero) const;
  engine::Vec3 FindTargetPosByRandom(const SectorDef& sector) const;
  void walkTo(engine::Vec3 pos);

  BaseActor& subject_;
  State state_;
};

}  // namespace game
