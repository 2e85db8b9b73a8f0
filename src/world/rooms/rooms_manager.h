// Owns the level: the rooms of its route and the hallways between them. The hero is in exactly one of these
// places, which has the navigation grid and the live triggers. Triggers move the hero on. Hallway i joins room i
// and room i + 1. It belongs to the running game, and keeps the place in Player::run up to date.
#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/scene/ref.h"
#include "world/data/cell.h"
#include "world/data/room_common.h"
#include "world/rooms/hall_ways_render.h"
#include "world/rooms/room_utility.h"

namespace engine {
class Scene;
}

namespace game {

class Room;
struct RoomPlace;

// What a level is built from.
struct LevelDef {
  const LevelSceneDataSO* data = nullptr;
  const RoomStyleSO* style = nullptr;
  std::array<int, 30> MonsterGroup{};          // the actor of each RoomCommon::Monster
  int chapter = 0, level = 1, levelAdjID = 0;  // these scale its monsters
};

class RoomsManager {
 public:
  RoomsManager(engine::Scene& scene, engine::Assets& assets, engine::Templates& templates);
  ~RoomsManager();

  RoomUtility utility;

  // Builds a level that has passed the LevelCheck, and enters its first room.
  void Load(const LevelDef& level);
  void createLevelRooms(const LevelDef& level);  // only builds it, below "Scene" or what setMapRenderInfo() names
  void setMapRenderInfo(engine::Object& levelRoot) { mapParent_ = &levelRoot; }
  void Reset();  // destroys the level
  void Update();

  // --- moves; at the ends of the route they log an error and do nothing ---
  void SetNext();          // the door that the hero has passed closes
  void SetLast();          // the door stays open, because the hero has not passed it yet
  void setNext(Cell dir);  // moves in that direction, without saving the profile or touching a door

  // --- the current room; in a hallway these do nothing ---
  void OpenOutDoor();
  void CloseOutDoor();
  void OpenEnterDoor();
  void CloseEnterDoor();
  void OpenDoorInRoomByIndex(int index);  // indices count from 0
  void CloseDoorInRoomByIndex(int index);
  void StartMakeMonsters();
  void ReleaseMonstersByBatch(int index);
  void CreateObjInRoom(int objID, engine::Vec2 localPos);

  // --- queries; the pointers are valid until the level ends ---
  Room* getCurRoom() const { return GetRoomByID(curRoomMapID_); }  // null in a hallway
  const HallWaysRender* GetCurHallways() const;                    // null in a room
  Room* GetRoomByID(int id) const;
  RoomType GetCurRoomType() const;  // None in a hallway
  int GetCurValidMapID() const { return curRoomMapID_ == none ? curHallwayMapID_ : curRoomMapID_; }
  int GetRoomCount() const { return static_cast<int>(rooms_.size()); }
  engine::Vec2 curPlaceCenter() const;  // of the current room or hallway; (0, 0) without a level
  engine::Vec2 playerBornPos() const;   // relative to the first room
  const LevelDef& level() const { return level_; }
  engine::Object* levelRoot() const { return mapParent_.get(); }

 private:
  static constexpr int none = -1;

  void addRoom(const RoomPlace& place, int roomCount);

  // A move into a hallway takes two steps. Between them, the room is still current and can mark its door on the
  // hallway's grid.
  bool beginHallway(int id);
  void leaveRoom();
  void enterRoom(int id);
  void setTrajectoryInRoom(const RoomPlace& place, Cell dir);
  void setTrajectoryInHallWay(Cell forwards, Cell dir);

  void publishPlace() const;

  engine::Scene& scene_;
  engine::ObjectRef mapParent_;
  LevelDef level_;
  std::vector<std::unique_ptr<Room>> rooms_;
  std::vector<HallWaysRender> hallWays_;
  int curRoomMapID_ = none;
  int curHallwayMapID_ = none;
};

}  // namespace game
