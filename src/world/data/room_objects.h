// The two files that all levels share: the footprints of decorations and high walls, and the objects that triggers
// can place in a room.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "entities/navigation/map_config.h"
#include "world/data/room_common.h"

namespace game {

struct FloorDecorationBaseInfo {
  static const engine::Fields& fields();
  RoomCommon::FloorDecoration fType{};
  engine::Vec2 fSize{1, 1};
};

struct FloorDecorationBaseInfoSO {
  static constexpr std::string_view folder = "SO/MapSOs/RoomSOs/FloorDecorationSOs";
  static const engine::Fields& fields();
  HeightType hType = HeightType::ShortWall;
  std::vector<FloorDecorationBaseInfo> baseInfos;
};

struct HighWallBaseInfo {
  static const engine::Fields& fields();
  RoomCommon::HighWall hType{};
  engine::Vec2 hSize{1, 1};
};

struct HighWallBaseInfoSO {
  static constexpr std::string_view folder = "SO/MapSOs/RoomSOs/HighWallSOs";
  static const engine::Fields& fields();
  HeightType hType = HeightType::HighWall;
  std::vector<HighWallBaseInfo> baseInfos;
};

struct BaseInfoSO {
  static std::string path();
  static const engine::Fields& fields();
  FloorDecorationBaseInfoSO floorDecorationInfoSO;
  HighWallBaseInfoSO highWallInfoSO;
};

struct RoomObjInfo {
  static constexpr std::string_view kind = "room object";  // of a reference to it
  static const engine::Fields& fields();
  int objID = 0;
  std::string objTemplate;
};

struct RoomObjSO {
  static constexpr std::string_view path = "SO/MapSOs/RoomObjSOs/RoomObjsSO.json";
  static const engine::Fields& fields();
  std::vector<RoomObjInfo> infos;
};

}  // namespace game
