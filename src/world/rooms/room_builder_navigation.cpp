// A room while the hero is in it: its navigation grid, trigger areas, waypoints and doors.
#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "entities/navigation/base_composit_element.h"
#include "entities/navigation/nav_map.h"
#include "entities/navigation/room_to_logic_map.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "world/data/find_entry.h"
#include "world/data/room_data.h"
#include "world/data/room_objects.h"
#include "world/rooms/room_builder.h"
#include "world/rooms/room_geometry.h"
#include "world/rooms/room_utility.h"
#include "world/triggers/game_trigger_manager.h"
#include "world/triggers/trigger_area_manager.h"
#include "world/triggers/trigger_path_finding_node_manager.h"

namespace game {
namespace {

void operateDoor(std::optional<PlacedDoor>& door, DoorType type, bool isOpen) {
  if (!door) return;
  door->setOpen(isOpen);
  GameManager::Instance().triggerMgr->TriggerConditionForOperateDoor(type, isOpen);
}

}  // namespace

// --- the grid; later marks overwrite earlier ones

void RoomBuilder::InitTheNavMap() {
  EventSystem::Instance().PostEvent(EventType::LOGIC_MAP_CHANGE);
  const GameManager& game = GameManager::Instance();
  game.navMap->setCurRoom(CurRoom{.position = position_, .size = roomSize_});
  game.RoomToLogicMap->InitLogicMapNodes({.center = position_,
                                          .size = roomSize_ + FrameworkConfig::ExtendedDic,
                                          .exportDirect = place_.toNext.value_or(Cell(0, 0)),
                                          .type = MapRenderType::Room},
                                         {0, 0}, roomSize_);
  if (const auto* ground = floor_->get<BaseCompositElement>()) ground->StartLogicMapInLocal({0, 0});
  markBoundary();
  markDecorationsAndHighWalls();
  OpenEnterDoor();
  OpenOutDoor();
  if (doorsInRoom_)
    for (PlacedDoor& door : *doorsInRoom_) door.setOpen(true);
  interactive.StartLogicMap();
  game.RoomToLogicMap->ProcessObstacles();
}

void RoomBuilder::markBoundary() const {
  for (const engine::ObjectRef& piece : boundary_) {
    std::vector<BaseCompositElement*> elements;
    piece->collect(elements);
    for (BaseCompositElement* element : elements) {
      element->SetNodeType(HeightType::Edge);
      element->StartLogicMapInLocal(onGround(piece->transform.position), piece->transform.rotation);
    }
  }
}

void RoomBuilder::markDecorationsAndHighWalls() const {
  const auto& [decorations, highWalls] = utility_.loadBaseInfoSO();
  RoomToLogicMap& ground = *GameManager::Instance().RoomToLogicMap;
  for (const FloorDecorationInfo& info : pieces_.decorations->decorations) {
    const engine::Vec2 size = findEntry(decorations.baseInfos, &FloorDecorationBaseInfo::fType, info.fType)->fSize;
    ground.ChangeLogicMapNodesInRect(decorations.hType, onGround(info.pos), {0, 0}, size);
  }
  for (const HighWallInfo& info : pieces_.highWalls->walls) {
    const engine::Vec2 size = findEntry(highWalls.baseInfos, &HighWallBaseInfo::hType, info.hType)->hSize;
    ground.ChangeLogicMapNodesInRect(highWalls.hType, onGround(info.pos), {0, 0}, size);
  }
}

// --- trigger areas and waypoints

void RoomBuilder::Awake() const {
  const auto createArea = [this](std::string_view name, Cell side, int offset) {
    createStandardArea(name, side, static_cast<float>(extentAlong(side, roomSize_) + offset) / 2);
  };
  if (place_.toLast) {
    engine::logInfo("awake");
    createArea(StandardArea::start, *place_.toLast, FrameworkConfig::RoomEnterAreaOffset);
  }
  if (place_.toNext) createArea(StandardArea::corridor, *place_.toNext, FrameworkConfig::RoomOutAreaOffset);
  if (!pieces_.waypoints) return;
  for (const PathFindingNodeInfo& node : pieces_.waypoints->pathFindingNodes)
    GameManager::Instance().pathFindingNodeMgr->CreatePathFindingNode(node.pos, node.size);
}

void RoomBuilder::Reset() const { GameManager::Instance().areaMgr->Reset(); }

// --- doors

void RoomBuilder::OpenEnterDoor() { operateDoor(enterDoor_, DoorType::Enter, true); }
void RoomBuilder::CloseEnterDoor() { operateDoor(enterDoor_, DoorType::Enter, false); }
void RoomBuilder::OpenOutDoor() { operateDoor(outDoor_, DoorType::Out, true); }
void RoomBuilder::CloseOutDoor() { operateDoor(outDoor_, DoorType::Out, false); }

void RoomBuilder::operateDoorInRoom(int index, bool isOpen) {
  if (!doorsInRoom_) return;
  if (index < 0 || index >= std::ssize(*doorsInRoom_))
    return engine::logError("控制的门的索引[{}]超出了范围[{}], 该地块名字：{}", index + 1LL, doorsInRoom_->size(),
                            floor_->name());
  (*doorsInRoom_)[static_cast<std::size_t>(index)].setOpen(isOpen);
}

}  // namespace game
