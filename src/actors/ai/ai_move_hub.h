// Where a monster walks while it doesn't strike. It has a list of rules: each holds for some distances to the
// player and says how to look for a place. A rule stands for a while; then all are asked again. Owned by the
// ActorAIModule, which says when and with which rules; the actor's free state walks to the place.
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

  void SetAIMoveConfig(std::span<const int> ruleIDs);  // the next update asks them at once
  void Update(const BaseActor& player);

  struct State {
    std::vector<const ResAIMove*> aIMoveList;
    float curStateTimeSecond = 0;  // since a rule was chosen
    float maxStateStayTimeSecond = -1;
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset();

 private:
  void ChangeAIMoveStatus(const ResAIMove& rule, engine::Vec3 player);
  std::optional<engine::Vec3> FindTargetPos(const ResAIMove& rule, engine::Vec3 player) const;
  engine::Vec3 FindTargetPosByRandom(const SectorDef& sector) const;
  void walkTo(engine::Vec3 place);

  BaseActor& subject_;
  State state_;
};

}  // namespace game
