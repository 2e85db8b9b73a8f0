// Builds, updates and destroys the level. rooms_manager_moves.cpp has the hero's way through it.
#include "world/rooms/rooms_manager.h"

#include "engine/scene/scene.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_manager.h"
#include "framework/util/my_utility.h"
#include "profile/player.h"
#include "world/data/find_entry.h"
#include "world/data/room_style.h"
#include "world/rooms/room.h"
#include "world/route/path_generator.h"
#include "world/route/route_contents.h"

namespace game {

RoomsManager::RoomsManager(engine::Scene& scene, engine::Assets& assets, engine::Templates& templates)
    : utility(assets, templates), scene_(scene) {}

// Defined here, where Room is a complete type. The header only declares Room, and the unique_ptrs
// in rooms_ could not delete it there.
RoomsManager::~RoomsManager() = default;

// --- the level

void RoomsManager::Load(const LevelDef& level) {
  // Clearing the parent drops a root set by setMapRenderInfo(), so createLevelRooms() looks for
  // "Scene" again.
  mapParent_ = {};  // A run's level always lies below "Scene".
  createLevelRooms(level);
  enterRoom(0);
}

void RoomsManager::createLevelRooms(const LevelDef& level) {
  // A root that the caller has set is kept. Otherwise "Scene" is looked up, and created if the
  // scene has none.
  if (!mapParent_) mapParent_ = scene_.find("Scene");
  if (!mapParent_) mapParent_ = &scene_.create("Scene");
  level_ = level;
  const Route route = PathGenerator(level_.data->pathData).generateMap(utility.levelRandom());
  for (std::size_t i = 0; i < route.size(); ++i) {
    RoomPlace place;
    place.cell = route[i].coordinate;
    // Both directions lead away from this room: with the last room at (1, 0) and this one at (2,
    // 0), toLast is (-1, 0). The first room keeps an empty toLast and the last room an empty
    // toNext.
    if (i > 0) place.toLast = route[i - 1].coordinate - place.cell;
    if (i + 1 < route.size()) place.toNext = route[i + 1].coordinate - place.cell;
    addRoom(place, static_cast<int>(route.size()));
  }

  engine::Object& root = *mapParent_.get();
  // Building starts after every room has made its draws.
  for (const auto& room : rooms_) {
    RoomBuilder& builder = room->roomRender;
    builder.createRoom(root);
    builder.createAirWall();
    builder.createDoor();
    builder.interactive.Awake(*room);
  }
  // Hallway i - 1 joins rooms i - 1 and i, so five rooms get four hallways. The moves rely on this
  // numbering.
  for (std::size_t i = 1; i < rooms_.size(); ++i)
    hallWays_.emplace_back(*level_.data, rooms_[i - 1]->roomRender, rooms_[i]->roomRender)
        .createHallWay(utility, *level_.style, root);
}

// Makes all draws of the next room.
void RoomsManager::addRoom(const RoomPlace& place, int roomCount) {
  // The count before the room is added becomes its id, so an id is also the index in rooms_, as
  // GetRoomByID() needs.
  const int id = GetRoomCount();
  const RoomType type = roomTypeAt(*level_.data, id, roomCount);
  const RoomBaseInfo& contents = *roomContentsAt(*level_.data, level_.level, id, type);
  const RoomDataSO& layout = *utility.loadRoomDataSO(contents.room);
  const auto* typeStyle = findEntry(level_.style->rStyleRoomsInfos, &StyleForRoomTypeInfo::rType, type);

  // Each room is allocated on its own, so pointers to it survive when rooms_ grows.
  Room& room = *rooms_.emplace_back(std::make_unique<Room>(id, utility, place));
  JVRandom& random = utility.levelRandom();
  room.roomLogic.type = type;
  // From here the draws must keep their order: refresh point, pieces, interactable, triggers. The
  // monster maker keeps a span, so the batches must stay in the layout's record for as long as the
  // room lives.
  room.roomLogic.monsterMaker.Init(MyUtility::RandomList(layout.monsterRefreshPoints, random).mInfos);
  room.roomRender.setRoom(layout, *utility.loadRoomTypeStyleSO(typeStyle->rTypeInfo), *level_.style,
                          level_.data->cellSize);
  room.roomRender.interactive.Init(contents, random);
  room.roomLogic.setTriggers(contents, random);
}

// The loop takes the last child until none is left, so it needs destroy() to remove the child from
// its parent at once.
void RoomsManager::Reset() {
  while (mapParent_ && !mapParent_->children().empty()) mapParent_->children().back()->destroy();
  for (const auto& room : rooms_) room->Reset();
  for (const HallWaysRender& hallway : hallWays_) hallway.Reset();
  rooms_.clear();
  hallWays_.clear();
  curRoomMapID_ = curHallwayMapID_ = none;
  GameManager::Instance().navMap->leaveLevel();
  // With both ids cleared, this publishes that the hero is in no room.
  publishPlace();
}

void RoomsManager::Update() {
  // All rooms are updated, not just the current one.
  for (const auto& room : rooms_) room->update();
  publishPlace();
}

void RoomsManager::publishPlace() const {
  RunState& run = GameManager::Instance().Player->run;
  const Room* room = getCurRoom();
  run.isInRoom = room != nullptr;
  run.isInBossRoom = GetCurRoomType() == RoomType::Boss;
  // In a hallway the numbers below keep the values of the room that the hero has left.
  if (!room) return;
  run.room = room->id();
  run.rooms = GetRoomCount();
  run.batch = room->GetCurMonsterBatch();
  run.batches = room->GetMonsterBatchesCount();
}

// --- queries

Room* RoomsManager::GetRoomByID(int id) const {
  // The id none is out of range too, which is how getCurRoom() returns null in a hallway.
  return id >= 0 && id < GetRoomCount() ? rooms_[static_cast<std::size_t>(id)].get() : nullptr;
}

const HallWaysRender* RoomsManager::GetCurHallways() const {
  // Needs no range check, because beginHallway() has checked the id before storing it.
  return curHallwayMapID_ == none ? nullptr : &hallWays_[static_cast<std::size_t>(curHallwayMapID_)];
}

RoomType RoomsManager::GetCurRoomType() const {
  const Room* room = getCurRoom();
  return room ? room->GetRoomType() : RoomType::None;
}

engine::Vec2 RoomsManager::curPlaceCenter() const {
  // During a move into a hallway both places are set, and the room takes precedence.
  if (const Room* room = getCurRoom()) return onGround(room->GetSelfRealPos());
  const HallWaysRender* hallway = GetCurHallways();
  return hallway ? onGround(hallway->selfPos()) : engine::Vec2(0, 0);
}

engine::Vec2 RoomsManager::playerBornPos() const { return level_.data->playerBornPosInfo.pos; }

}  // namespace game
