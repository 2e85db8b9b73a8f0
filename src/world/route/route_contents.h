// Decides the type and the contents of each room of a route. Positions count from 0 and levels from 1.
#pragma once

#include "world/data/level_scene_data.h"

namespace game {

RoomType roomTypeAt(const LevelSceneDataSO& data, int position, int roomCount);

// Returns the modification for this level and position, else the contents of the type, else null.
const RoomBaseInfo* roomContentsAt(const LevelSceneDataSO& data, int level, int position, RoomType type);

}  // namespace game
