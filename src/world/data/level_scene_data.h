// A level as it is authored: the grid of its route, and what each type of room contains. Rooms and triggers are
// files of their own, and are named here.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "world/data/cell.h"
#include "world/data/room_common.h"
#include "world/triggers/trigger_records.h"

namespace game {

struct PathDataSO {
  static constexpr std::string_view folder = "Data/SOs/MapSOs/PathSOs";
  static const engine::Fields& fields();
  Cell size{1, 1};
  std::vector<Cell> startRoomsCoordinates, endRoomsCoordinates;
  Cell roomsCountRange{1, 1};  // a route may have one room more than y
};

struct InteractableObjInfo {
  static const engine::Fields& fields();
  int interID = 0;
  RelativePosInRoomType rpType = RelativePosInRoomType::Center;
  engine::Vec2 pos{0, 0};
};

struct WeightInteractableObjInfo {
  static const engine::Fields& fields();
  InteractableObjInfo info;
  int weight = 0;
};

struct WeightTriggerInfo {
  static const engine::Fields& fields();
  std::string so;
  int weight = 0;
};

// The contents of a room.
struct RoomBaseInfo {
  static const engine::Fields& fields();
  std::string room;
  std::vector<InteractableObjInfo> usualInteractableObjInfo;
  std::vector<WeightInteractableObjInfo> weightInteractableObjInfo;
  std::vector<std::string> usualTriggers;
  std::vector<WeightTriggerInfo> weightTriggers, randomTriggers;
};

struct AllTypeRooms : RoomBaseInfo {
  static const engine::Fields& fields();
  RoomType type = RoomType::None;
};

struct GiventRoomInfo {
  static const engine::Fields& fields();
  RoomType type = RoomType::None;
  int index = 1;
};

struct ModifyInfoForRoom {
  static const engine::Fields& fields();
  RoomBaseInfo baseInfo;
  std::vector<Cell> modifyRooms;
  std::string statement;
};

struct HallWayConfig {
  static const engine::Fields& fields();
  std::vector<std::string> usualTriggers;
};

struct LevelSceneDataSO {
  static constexpr std::string_view folder = "SO/MapSOs/LevelSOs";
  static const engine::Fields& fields();

  PathDataSO pathData;
  Cell cellSize{40, 40};
  Cell hallWaySize{4, 6};
  PlayerBornPosSO playerBornPosInfo;
  std::vector<AllTypeRooms> allRooms;
  std::vector<GiventRoomInfo> specialRooms;
  std::vector<ModifyInfoForRoom> modifyRoomInfos;
  HallWayConfig hallwayConfig;
};

}  // namespace game
