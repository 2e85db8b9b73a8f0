// Converts offsets in a room to world positions on the ground, as (x, z).
#pragma once

#include "engine/core/math.h"

namespace game {

class Room;

namespace TriggerPositionUtility {

// The offset's x runs along `right` and its y along `forward`.
engine::Vec2 ChangeToWorldPosByRelativeInfo(engine::Vec3 reference, engine::Vec3 forward, engine::Vec3 right,
                                            engine::Vec2 offset);
engine::Vec2 ChangeToWorldPosByCurRoomCenter(engine::Vec2 offset, const Room& room);

// The offset's y points into the room. Without that door, these log an error and return (0, 0).
engine::Vec2 ChangeToRoomEntrance(engine::Vec2 offset, const Room& room);
engine::Vec2 ChangeToRoomExit(engine::Vec2 offset, const Room& room);

}  // namespace TriggerPositionUtility
}  // namespace game
