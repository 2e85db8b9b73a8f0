/*
 * Marks an object's rectangles on the navigation grid of the current room. The world variant
 * converts the position to the room's coordinates and hands over to the local one, which passes
 * each box with the shared height type and rotation to the room's logic map. The field lists pair
 * the members with names and descriptions.
 */
#include "entities/navigation/base_composit_element.h"

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "entities/navigation/nav_map.h"
#include "entities/navigation/room_to_logic_map.h"
#include "framework/game_manager.h"

namespace game {

const engine::Fields& SingleBox::fields() {
  // Built on the first call and shared by all later ones, so the returned reference stays valid.
  static const engine::Fields list = engine::Fields::of<SingleBox>({
      {"shapeColor", &SingleBox::shapeColor, "the colour in which the tools outline it"},
      {"center", &SingleBox::center, "x and z in the object's own ground plane"},
      {"sbSize", &SingleBox::sbSize, "the width along x and the depth along z"},
  });
  return list;
}

const engine::Fields& BaseCompositElement::fields() {
  static const engine::Fields list = engine::Fields::of<BaseCompositElement>({
      {"cellSize", &BaseCompositElement::cellSize, "scales the outlines that the tools draw"},
      {"nodeType", &BaseCompositElement::nodeType, "the height type of the marked cells"},
      {"allBoxes", &BaseCompositElement::allBoxes, "the rectangles"},
  });
  return list;
}

void BaseCompositElement::StartLogicMapInLocal(engine::Vec2 position, engine::Quat rotation) const {
  for (const SingleBox& box : allBoxes)
    GameManager::Instance().RoomToLogicMap->ChangeLogicMapNodesInRectByRot(nodeType, position, box.center,
                                                                           box.sbSize, rotation);
}

void BaseCompositElement::StartLogicMapInWorld(engine::Vec2 position, engine::Quat rotation) const {
  // Without a current room the conversion gives (0, 0), and the boxes are marked relative to that
  // point.
  StartLogicMapInLocal(changeWorldPosToLocalPosInRoom(position), rotation);
}

engine::Vec2 BaseCompositElement::changeWorldPosToLocalPosInRoom(engine::Vec2 position) {
  const auto& room = GameManager::Instance().navMap->getCurRoom();
  // The y of the 2D position is the world's z: with the room at x 10 and z 20, (12, 25) becomes
  // (2, 5).
  if (room) return position - engine::Vec2{room->position.x, room->position.z};
  engine::logError("当前没有被激活的房间");
  return {0, 0};
}

}  // namespace game
