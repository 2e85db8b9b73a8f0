// The logic of a room: its triggers, its monsters, and the report that all its interactables have succeeded. It
// works only between Awake() and Reset(), while the hero is in the room.
#pragma once

#include <string>
#include <vector>

#include "entities/entity_detector.h"
#include "world/data/room_common.h"
#include "world/rooms/room_create_monster.h"

namespace game {

class JVRandom;
struct RoomBaseInfo;

class RoomButler {
 public:
  RoomType type = RoomType::None;
  RoomCreateMonster monsterMaker;

  // Draws once for the weighted triggers, even if there are none, and once for each random trigger.
  void setTriggers(const RoomBaseInfo& contents, JVRandom& random);
  const std::vector<std::string>& triggers() const { return triggers_; }

  void Awake(engine::Vec2 center, engine::Vec2 size);
  void update();
  void Reset();

 private:
  bool haveAllInteractablesSucceeded() const;

  std::vector<std::string> triggers_;  // their names
  EntityDetector entityDetector_;
};

}  // namespace game
