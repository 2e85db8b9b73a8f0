/*
 * Turns offsets authored relative to a room into world positions on the ground. Offsets from the
 * centre are added without rotation, while those from a door follow the door's own axes, so they
 * fit whichever side it is on.
 */
#include "world/rooms/trigger_position_utility.h"

#include <string_view>

#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "world/rooms/room.h"
#include "world/rooms/room_geometry.h"

namespace game::TriggerPositionUtility {
namespace {

engine::Vec2 fromDoor(const PlacedDoor* door, engine::Vec2 offset, std::string_view errorIfMissing) {
  if (!door) {
    engine::logError("{}", errorIfMissing);
    return {0, 0};
  }
  const engine::Transform& at = door->object()->transform;
  return ChangeToWorldPosByRelativeInfo(at.worldPosition(), at.forward(), at.right(), offset);
}

}  // namespace

engine::Vec2 ChangeToWorldPosByRelativeInfo(engine::Vec3 reference, engine::Vec3 forward, engine::Vec3 right,
                                            engine::Vec2 offset) {
  // With the reference at (10, 0, 20), right (1, 0, 0) and forward (0, 0, 1), the offset (2, 3)
  // gives (12, 23). The height is dropped.
  return onGround(reference + right * offset.x + forward * offset.y);
}

engine::Vec2 ChangeToWorldPosByCurRoomCenter(engine::Vec2 offset, const Room& room) {
  return onGround(room.GetSelfRealPos()) + offset;
}

engine::Vec2 ChangeToRoomEntrance(engine::Vec2 offset, const Room& room) {
  return fromDoor(room.roomRender.GetEntrance(), offset, "当前房间没有入口");
}

engine::Vec2 ChangeToRoomExit(engine::Vec2 offset, const Room& room) {
  return fromDoor(room.roomRender.GetExit(), offset, "当前房间没有出口");
}

}  // namespace game::TriggerPositionUtility
