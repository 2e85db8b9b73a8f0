/*
 * Describes how footprints and placeable objects are read from JSON. BaseInfoSO is the root for
 * the footprints and splits into decorations and high walls, each with one height type for the
 * whole group and a list of sizes by kind. RoomObjSO is a root of its own. The tables are built at
 * their first use and kept until the program ends.
 */
#include "world/data/room_objects.h"

#include <fmt/format.h>

#include "engine/data/fields.h"
#include "framework/game_config.h"

namespace game {

const engine::Fields& FloorDecorationBaseInfo::fields() {
  static const engine::Fields list = engine::Fields::of<FloorDecorationBaseInfo>({
      {"fType", &FloorDecorationBaseInfo::fType, "the kind"},
      {"fSize", &FloorDecorationBaseInfo::fSize, "its footprint along x and z"},
  });
  return list;
}

const engine::Fields& FloorDecorationBaseInfoSO::fields() {
  static const engine::Fields list = engine::Fields::of<FloorDecorationBaseInfoSO>({
      {"hType", &FloorDecorationBaseInfoSO::hType, "the height type of all decorations"},
      {"baseInfos", &FloorDecorationBaseInfoSO::baseInfos, "the footprints"},
  });
  return list;
}

// hType here is the kind of wall, a RoomCommon::HighWall, while the hType of HighWallBaseInfoSO is
// a HeightType. The same key thus takes its names from different enums at the two levels.
const engine::Fields& HighWallBaseInfo::fields() {
  static const engine::Fields list = engine::Fields::of<HighWallBaseInfo>({
      {"hType", &HighWallBaseInfo::hType, "the kind"},
      {"hSize", &HighWallBaseInfo::hSize, "its footprint along x and z"},
  });
  return list;
}

const engine::Fields& HighWallBaseInfoSO::fields() {
  static const engine::Fields list = engine::Fields::of<HighWallBaseInfoSO>({
      {"hType", &HighWallBaseInfoSO::hType, "the height type of all high walls"},
      {"baseInfos", &HighWallBaseInfoSO::baseInfos, "the footprints"},
  });
  return list;
}

// FrameworkConfig gives the path without its extension, which is added here.
std::string BaseInfoSO::path() { return fmt::format("{}.json", FrameworkConfig::BaseInfoSOPath); }

const engine::Fields& BaseInfoSO::fields() {
  static const engine::Fields list = engine::Fields::of<BaseInfoSO>({
      {"floorDecorationInfoSO", &BaseInfoSO::floorDecorationInfoSO, "decorations"},
      {"highWallInfoSO", &BaseInfoSO::highWallInfoSO, "high walls"},
  });
  return list;
}

const engine::Fields& RoomObjInfo::fields() {
  static const engine::Fields list = engine::Fields::of<RoomObjInfo>({
      {"objID", &RoomObjInfo::objID, "the id that the action CreateObj names", {.required = true}},
      {"objTemplate", &RoomObjInfo::objTemplate, "its template"},
  });
  return list;
}

const engine::Fields& RoomObjSO::fields() {
  static const engine::Fields list = engine::Fields::of<RoomObjSO>({
      {"infos", &RoomObjSO::infos, "the objects"},
  });
  return list;
}

}  // namespace game
