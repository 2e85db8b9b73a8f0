// Places a room's interactables. Those of all rooms exist from the moment the level is built, but they get onto
// the navigation grid and into auto battle's tasks only when the hero first enters their room.
#pragma once

#include <vector>

#include "world/data/level_scene_data.h"

namespace game {

class JVRandom;
class Room;

class RoomCreateInteractive {
 public:
  void Init(const RoomBaseInfo& contents, JVRandom& random);  // draws once if there are weighted entries
  void Awake(const Room& room);                               // call once the room has its doors
  void StartLogicMap();

 private:
  std::vector<InteractableObjInfo> entryList_;
  std::vector<int> cacheIDs_;  // the uids of those that are placed and not yet started
};

}  // namespace game
