/*
 * Creates a named trigger area and shifts it from the centre towards one side.
 */
#include "world/rooms/room_geometry.h"

#include "framework/game_manager.h"
#include "world/triggers/trigger_area_manager.h"

namespace game {

void createStandardArea(std::string_view name, Cell direction, float distance) {
  TriggerArea& area = *GameManager::Instance().areaMgr->CreateArea(name);  // LevelCheck has found its record.
  area.SetPos(engine::Vec2(direction) * distance);
  // An area of 6 by 2 becomes 2 by 6 on an east or west side.
  if (direction.x != 0) area.SetSize({area.size.y, area.size.x});
}

}  // namespace game
