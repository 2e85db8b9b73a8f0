// Creates a room's objects. room_builder_navigation.cpp has what happens once the hero is in it.
#include "world/rooms/room_builder.h"

#include "engine/scene/object.h"
#include "engine/scene/template.h"
#include "world/data/find_entry.h"
#include "world/data/room_data.h"
#include "world/data/room_objects.h"
#include "world/data/room_style.h"
#include "world/doors/floor_element.h"
#include "world/rooms/room_geometry.h"
#include "world/rooms/room_utility.h"
#include "world/route/path_generator.h"

namespace game {

void RoomBuilder::setRoom(const RoomDataSO& layout, const StyleForRoomTypeSO& typeStyle, const RoomStyleSO& style,
                          Cell cellSize) {
  style_ = &style;
  roomSize_ = layout.size;
  pieces_ = RoomPieces::draw(layout, typeStyle, utility_.levelRandom());
  position_ = transformToWorldPos(cellSize, place_.cell);
  position_.y = utility_.findTemplate(pieces_.floor)->placement().position.y;
}

void RoomBuilder::createRoom(engine::Object& levelRoot) {
  engine::Object& floor = utility_.instantiate(pieces_.floor, levelRoot);
  floor.transform.position = position_;
  floor.transform.rotation = engine::identityRotation;
  floor_ = &floor;
  if (const auto* element = floor.get<FloorElement>())
    doorsInRoom_.emplace(element->allDoorsInRoom.begin(), element->allDoorsInRoom.end());
  createCorners();
  createDecorationsAndHighWalls();
}

// The piece keeps its template's height.
engine::Object& RoomBuilder::createOnFloor(std::string_view templateName, engine::Vec2 position, float yaw) {
  engine::Object& piece = utility_.instantiate(templateName, *floor_.get());
  piece.transform.position = atHeight(position, piece.transform.position.y);
  piece.transform.setEuler({0, yaw, 0});
  return piece;
}

// Corners lie on whole units, also in a room of an odd size.
void RoomBuilder::createCorners() {
  const auto create = [this](std::string_view templateName, Cell signs, float yaw) {
    boundary_.emplace_back(&createOnFloor(templateName, signs * roomSize_ / 2, yaw));
  };
  create(pieces_.cornerB, {-1, 1}, 90);
  create(pieces_.cornerC, {1, -1}, 270);
  create(pieces_.cornerA, {1, 1}, 180);
  create(pieces_.cornerA, {-1, -1}, 0);
}

void RoomBuilder::createDecorationsAndHighWalls() {
  for (const FloorDecorationInfo& info : pieces_.decorations->decorations) {
    const auto* kind = findEntry(style_->floorDecorationTemplates, &FloorDecoration::fType, info.fType);
    utility_.instantiate(kind->templateName, *floor_.get()).transform.position = info.pos;
  }
  for (const HighWallInfo& info : pieces_.highWalls->walls) {
    const auto* kind = findEntry(style_->highWallTemplates, &HighWall::hType, info.hType);
    utility_.instantiate(kind->templateName, *floor_.get()).transform.position = info.pos;
  }
}

// The piece's z points into the room.
engine::Object& RoomBuilder::createOnSide(Cell direction, std::string_view templateD, std::string_view templateE) {
  const bool isWestOrNorth = direction.x < 0 || direction.y > 0;
  const int yaw = direction.y > 0 ? 180 : direction.x * -90;
  return createOnFloor(isWestOrNorth ? templateD : templateE, engine::Vec2(direction * roomSize_) / 2.0f,
                       static_cast<float>(yaw));
}

void RoomBuilder::createAirWall() {
  for (const Cell side : directToSearch)
    if (side != place_.toLast && side != place_.toNext)
      boundary_.emplace_back(&createOnSide(side, pieces_.wallD, pieces_.wallE));
}

// By its name, a door's art can tell the way on from the way back.
void RoomBuilder::createDoor() {
  const auto create = [this](Cell side, const char* name) {
    engine::Object& door = createOnSide(side, pieces_.doorD, pieces_.doorE);
    door.setName(name);
    return PlacedDoor(&door);
  };
  if (place_.toLast) enterDoor_ = create(*place_.toLast, "EnterDoor");
  if (place_.toNext) outDoor_ = create(*place_.toNext, "OutDoor");
}

void RoomBuilder::CreateObjInRoom(int objID, engine::Vec2 localPos) {
  const RoomObjInfo* info = findEntry(utility_.LoadRoomObjSO().infos, &RoomObjInfo::objID, objID);
  if (!info || info->objTemplate.empty()) return;
  utility_.instantiate(info->objTemplate, *floor_.get()).transform.position = atHeight(localPos);
}

}  // namespace game
