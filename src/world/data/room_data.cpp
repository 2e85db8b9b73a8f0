/*
 * Describes the JSON of a room's layout with one table per record, each built at its first use and
 * kept until the program ends. RoomDataSO is the root, and its lists hold the alternatives. A set
 * of decorations or walls is a record that wraps a list. Monsters nest deeper, from a plan through
 * its batches to the single monster.
 */
#include "world/data/room_data.h"

#include "engine/data/fields.h"

namespace game {

const engine::Fields& FloorDecorationInfo::fields() {
  static const engine::Fields list = engine::Fields::of<FloorDecorationInfo>({
      {"fType", &FloorDecorationInfo::fType, "its kind"},
      {"pos", &FloorDecorationInfo::pos, "from the room's centre"},
  });
  return list;
}

const engine::Fields& FloorDecorationSO::fields() {
  static const engine::Fields list = engine::Fields::of<FloorDecorationSO>({
      {"decorations", &FloorDecorationSO::decorations, "the decorations of the set"},
  });
  return list;
}

const engine::Fields& HighWallInfo::fields() {
  static const engine::Fields list = engine::Fields::of<HighWallInfo>({
      {"hType", &HighWallInfo::hType, "its kind"},
      {"pos", &HighWallInfo::pos, "from the room's centre"},
  });
  return list;
}

const engine::Fields& HighWallSO::fields() {
  static const engine::Fields list = engine::Fields::of<HighWallSO>({
      {"walls", &HighWallSO::walls, "the high walls of the set"},
  });
  return list;
}

const engine::Fields& MonsterInfo::fields() {
  using T = MonsterInfo;
  // Three monsters need three entries, since an entry with mNum 3 still creates one. An angle of 0
  // faces screen right.
  static const engine::Fields list = engine::Fields::of<T>({
      {"mType", &T::mType, "a column of ResMonsterConfig"},
      {"pos", &T::pos, "x and z from the room's centre"},
      {"mNum", &T::mNum, "the author's count; each entry creates exactly one monster"},
      {"angle", &T::angle, "its facing, in degrees from screen right"},
  });
  return list;
}

const engine::Fields& MonsterBatchInfo::fields() {
  // The time is in milliseconds: in timed mode, 5000 lets a batch wait at most five seconds after
  // the one before it.
  static const engine::Fields list = engine::Fields::of<MonsterBatchInfo>({
      {"monsters", &MonsterBatchInfo::monsters, "they appear together"},
      {"batchTimeMS",
       &MonsterBatchInfo::batchTimeMS,
       "in timed mode, the longest wait after the batch before it",
       {.min = 0}},
  });
  return list;
}

const engine::Fields& MonsterRefreshPointSO::fields() {
  static const engine::Fields list = engine::Fields::of<MonsterRefreshPointSO>({
      {"mInfos", &MonsterRefreshPointSO::mInfos, "the batches, in order"},
  });
  return list;
}

const engine::Fields& RoomDataSO::fields() {
  using T = RoomDataSO;
  // An empty set is a real alternative: with two sets of decorations, one of them empty, the draw
  // can leave the room bare. Only the waypoints may have no alternative at all.
  static const engine::Fields list = engine::Fields::of<T>({
      {"size", &T::size, "along x and z, in world units", {.min = 1, .required = true}},
      {"floorDecorations", &T::floorDecorations, "alternative sets; at least one, which may be empty"},
      {"highWalls", &T::highWalls, "alternative sets; at least one, which may be empty"},
      {"monsterRefreshPoints", &T::monsterRefreshPoints,
       "alternative plans of batches; at least one, which may be empty"},
      {"pathFindingNodeLayouts", &T::pathFindingNodeLayouts, "alternative layouts of waypoints, if any"},
  });
  return list;
}

}  // namespace game
