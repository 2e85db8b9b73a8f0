// Creates a room's objects. room_builder_navigation.cpp has what happens once the hero is in it.
#include "world/rooms/room_builder.h"

#include "engine/scene/object.h"
#include "engine/scene/template.h"
#include "world/data/find_entry.h"
#include "world/data/room_data.h"
#include "world/data/room_objects.h"
#include "world/data/room_style.h"
#include "world/doors/floor_element.h"
#include "world/rooms/piece_placer.h"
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

PiecePlacer RoomBuilder::placer() const { return {utility_, *floor_.get(), roomSize_}; }

void RoomBuilder::createCorners() {
  const auto create = [this](int index, std::string_view templateName) {
    boundary_.emplace_back(&placer().createCornerByIndex(index, templateName));
  };
  create(1, pieces_.cornerB);
  create(3, pieces_.cornerC);
  create(2, pieces_.cornerA);
  create(0, pieces_.cornerA);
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

void RoomBuilder::createAirWall() {
  for (const Cell side : directToSearch)
    if (side != place_.toLast && side != place_.toNext)
      boundary_.emplace_back(&placer().SetDoorByDir(side, pieces_.wallD, pieces_.wallE));
}

// By its name, a door's art can tell the way on from the way back.
void RoomBuilder::createDoor() {
  const auto create = [this](Cell side, const char* name) {
    engine::Object& door = placer().SetDoorByDir(side, pieces_.doorD, pieces_.doorE);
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
