/*
 * Ties the names in a level's JSON to the members of its records, with a description and limits
 * for each. Every fields() builds its table in a function-local static at the first call and
 * returns the same reference afterwards, so a table lives until the program ends. MapFile reads a
 * file through the table of its record type. A level starts at LevelSceneDataSO, whose members
 * lead to the other records here.
 */
#include "world/data/level_scene_data.h"

#include "engine/data/fields.h"

namespace game {

const engine::Fields& PathDataSO::fields() {
  using T = PathDataSO;
  // The x of roomsCountRange is the fewest and its y the most. With {5, 7} a route has 5 to 7
  // rooms, or 8 if it takes the extra one.
  static const engine::Fields list = engine::Fields::of<T>({
      {"size", &T::size, "the width and depth of the grid, in cells", {.min = 1}},
      {"startRoomsCoordinates", &T::startRoomsCoordinates, "the cells that the first room may take"},
      {"endRoomsCoordinates", &T::endRoomsCoordinates, "the cells that the last room may take"},
      {"roomsCountRange",
       &T::roomsCountRange,
       "the fewest and the most rooms; a route may have one room more",
       {.min = 0}},
  });
  return list;
}

// The second number of pos is a depth, not a height. With rpType Entrance, {1, 3} lies one unit to
// the right of the door and three into the room; with Center it is x 1 and z 3.
const engine::Fields& InteractableObjInfo::fields() {
  using T = InteractableObjInfo;
  static const engine::Fields list = engine::Fields::of<T>({
      {"interID", &T::interID, "the interactable", {.required = true, .refersTo = "ResInteractable"}},
      {"rpType", &T::rpType, "what `pos` is relative to"},
      {"pos", &T::pos, "x and z; at a door, to the right and into the room"},
  });
  return list;
}

const engine::Fields& WeightInteractableObjInfo::fields() {
  static const engine::Fields list = engine::Fields::of<WeightInteractableObjInfo>({
      {"info", &WeightInteractableObjInfo::info, "the interactable and its place"},
      {"weight", &WeightInteractableObjInfo::weight, "its share of the draw", {.min = 0}},
  });
  return list;
}

const engine::Fields& WeightTriggerInfo::fields() {
  // One record serves two lists of RoomBaseInfo, which read weight differently: 30 in
  // weightTriggers is a share beside the other weights, but in randomTriggers it is a chance of 30
  // percent by itself.
  static const engine::Fields list = engine::Fields::of<WeightTriggerInfo>({
      {"so", &WeightTriggerInfo::so, "the trigger", {.required = true, .refersTo = GameTriggerSO::kind}},
      {"weight", &WeightTriggerInfo::weight, "its share of the draw, or its chance in percent", {.min = 0}},
  });
  return list;
}

const engine::Fields& RoomBaseInfo::fields() {
  using T = RoomBaseInfo;
  // usualTriggers holds bare names, so its entry says itself what they refer to; the two weighted
  // lists leave that to the so of WeightTriggerInfo.
  static const engine::Fields list = engine::Fields::of<T>({
      {"room", &T::room, "the name of the room's layout", {.required = true}},
      {"usualInteractableObjInfo", &T::usualInteractableObjInfo, "interactables that are always placed"},
      {"weightInteractableObjInfo", &T::weightInteractableObjInfo, "one of these is drawn by weight"},
      {"usualTriggers", &T::usualTriggers, "triggers that are always created", {.refersTo = GameTriggerSO::kind}},
      {"weightTriggers", &T::weightTriggers, "at most one of these is drawn by weight"},
      {"randomTriggers", &T::randomTriggers, "each of these is taken with its own chance"},
  });
  return list;
}

const engine::Fields& AllTypeRooms::fields() {
  // The second template argument is the base, whose entries are not repeated here. A member added
  // to RoomBaseInfo belongs in that table alone.
  static const engine::Fields list = engine::Fields::of<AllTypeRooms, RoomBaseInfo>({
      {"type", &AllTypeRooms::type, "the type of room that has these contents", {.required = true}},
  });
  return list;
}

const engine::Fields& GiventRoomInfo::fields() {
  static const engine::Fields list = engine::Fields::of<GiventRoomInfo>({
      {"type", &GiventRoomInfo::type, "the type of the room", {.required = true}},
      {"index",
       &GiventRoomInfo::index,
       "its position on the route, from 1; the first and the last room keep their type",
       {.min = 1}},
  });
  return list;
}

const engine::Fields& ModifyInfoForRoom::fields() {
  using T = ModifyInfoForRoom;
  // The pair {2, 3} replaces the contents of the third room in level 2.
  static const engine::Fields list = engine::Fields::of<T>({
      {"baseInfo", &T::baseInfo, "the contents that replace those of the type", {.required = true}},
      {"modifyRooms", &T::modifyRooms, "pairs of a level and a position on the route, both from 1", {.min = 1}},
      {"statement", &T::statement, "the author's note"},
  });
  return list;
}

const engine::Fields& HallWayConfig::fields() {
  static const engine::Fields list = engine::Fields::of<HallWayConfig>({
      {"usualTriggers",
       &HallWayConfig::usualTriggers,
       "the triggers of every hallway",
       {.refersTo = GameTriggerSO::kind}},
  });
  return list;
}

const engine::Fields& LevelSceneDataSO::fields() {
  using T = LevelSceneDataSO;
  // On a route of five rooms, a single special entry Shop at index 3 gives Start, Monster, Shop,
  // Monster, Boss.
  static const engine::Fields list = engine::Fields::of<T>({
      {"pathData", &T::pathData, "the routes that the level may take", {.required = true}},
      {"cellSize", &T::cellSize, "the distance between neighbouring rooms' centres, along x and z", {.min = 1}},
      {"hallWaySize", &T::hallWaySize, "the length and the width of one hallway piece", {.min = 1}},
      {"playerBornPosInfo", &T::playerBornPosInfo, "where the hero starts"},
      {"allRooms", &T::allRooms, "the contents of each type of room"},
      {"specialRooms", &T::specialRooms,
       "room types at fixed positions; the others between Start and Boss are Monster"},
      {"modifyRoomInfos", &T::modifyRoomInfos, "replacements of single rooms in single levels"},
      {"hallwayConfig", &T::hallwayConfig, "what all hallways contain"},
  });
  return list;
}

}  // namespace game
