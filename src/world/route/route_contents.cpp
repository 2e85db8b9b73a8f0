/*
 * Turns a position on a route into a room type, and that type into contents, by lookups in the
 * level's data.
 */
#include "world/route/route_contents.h"

#include <algorithm>

#include "world/data/find_entry.h"

namespace game {

RoomType roomTypeAt(const LevelSceneDataSO& data, int position, int roomCount) {
  // A route of one room yields Start, because this test precedes the one for Boss.
  if (position == 0) return RoomType::Start;
  if (position == roomCount - 1) return RoomType::Boss;
  // Position 2 looks up index 3.
  const GiventRoomInfo* special = findEntry(data.specialRooms, &GiventRoomInfo::index, position + 1);
  return special ? special->type : RoomType::Monster;
}

const RoomBaseInfo* roomContentsAt(const LevelSceneDataSO& data, int level, int position, RoomType type) {
  for (const ModifyInfoForRoom& modification : data.modifyRoomInfos)
    if (std::ranges::count(modification.modifyRooms, Cell(level, position + 1)) > 0) return &modification.baseInfo;
  return findEntry(data.allRooms, &AllTypeRooms::type, type);
}

}  // namespace game
