// Works out, without a game, what the triggers of one room or hallway will do. The hero is assumed to do all that
// the place allows: to visit every area, to kill every monster that appears and to use every object.
#pragma once

#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "world/triggers/trigger_records.h"

namespace game {

class Rehearsal {
 public:
  struct Place {
    std::vector<std::string> triggers{};
    std::vector<std::string_view> areas{};  // those that the place creates itself
    std::vector<int> interactables{};       // rows of ResInteractable
    int batches = 0;
    bool areBatchesTimed = true;
  };
  Rehearsal(const TriggerAssets& assets, const Place& place);

  // Each fires the triggers of one phase of the visit. Call them in this order.
  void arrive(std::string_view area);   // where the hero comes in
  void goOn() { run(Phase::GoingOn); }  // He leaves by the other side, and doesn't come by that area again.
  void play() { run(Phase::Playing); }
  void leave() { run(Phase::Leaving); }

  // --- what has happened so far ---
  bool did(ThingTriggered action) const { return done_.contains(action); }
  bool hasReleasedAll() const;
  bool isWayOutOpen = true;
  bool hasOpenedWayOut = false;    // by an action; the door rests open
  bool hasStartedFight = false;    // with the monsters of any batch
  bool hasGoneBack = false;        // to the last room or hallway
  int moves = 0;                   // to the next room or hallway
  std::vector<int> batches;        // as released by number, from 1
  std::vector<int> interactables;  // placed and created
  // The rows of ResSkillEffect that ran before and after monsters had appeared.
  std::vector<int> earlyEffects, effects;

 private:
  enum class Phase { Arriving, GoingOn, Playing, Leaving };
  struct Trigger {
    const GameTriggerSO* so;
    bool isEnabled;
    bool hasFired = false;
  };

  void run(Phase phase);
  bool canHold(const GameTriggerSO& so, Phase phase) const;
  bool canHold(const ConditionInfo& condition, Phase phase) const;
  void act(const ThingInfo& action);

  int batchCount_;
  bool areBatchesTimed_;
  std::vector<Trigger> triggers_;
  std::string_view arrival_;
  std::set<std::string, std::less<>> areas_;
  std::set<std::pair<std::string, bool>> areaChanges_;
  std::set<std::pair<DoorType, bool>> doorChanges_{{DoorType::Enter, false}};
  std::set<ThingTriggered> done_;
};

}  // namespace game
