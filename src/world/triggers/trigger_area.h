// A named region of the ground that counts the actors and falling objects that enter it, are in it and leave it.
// It reports all counts in every frame, zeros too, so a condition on the mode In behaves like a state.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/core/math.h"
#include "world/triggers/trigger_types.h"

namespace game {

class BaseEntity;
class GameTriggerManager;
struct TriggerAreaSO;
struct TriggerHooks;

class TriggerArea {
 public:
  struct UnitStruct {
    UnitType uType = UnitType::None;
    int uid = -1;
    bool operator==(const UnitStruct&) const = default;
  };
  // A live entity, for the length of one update.
  struct Candidate {
    UnitStruct unit;
    const BaseEntity* entity;
  };

  explicit TriggerArea(const TriggerHooks& hooks) : hooks_(hooks) {}

  void Init(const TriggerAreaSO& so);
  void SetPos(engine::Vec2 offset);  // from the centre of the room or hallway that is current now
  void SetSize(engine::Vec2 itsSize) { size = itsSize; }
  void update(std::span<const Candidate> candidates, GameTriggerManager& triggers);

  bool contains(engine::Vec3 point) const;  // The border is outside.

  int uid = -1;
  std::string tag;  // the name of its record
  TriggerAreaType aType = TriggerAreaType::None;
  engine::Vec2 pos{0, 0};               // its centre in the world, along x and z
  engine::Vec2 size{0, 0};              // A circle has the radius size.x, and is tested as the square around it.
  std::vector<UnitStruct> unitsInArea;  // in the order of entry

 private:
  const TriggerHooks& hooks_;
};

}  // namespace game
