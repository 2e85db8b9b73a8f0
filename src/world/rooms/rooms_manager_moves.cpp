// The hero's way through the level, and what triggers do in the current room.
#include "actors/actor_manager.h"
#include "actors/ai/player_ai.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_manager.h"
#include "framework/util/vector_utils.h"
#include "profile/player.h"
#include "world/rooms/room.h"
#include "world/rooms/rooms_manager.h"

namespace game {
namespace {

// The first room is entered before the hero exists.
void changeAutoBattleState(PlayerAIState state) {
  // Without a hero there is nobody to inform, so the change is dropped.
  if (const BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor())
    hero->PlayerAI->ChangePlayerAIState(state);
}

}  // namespace

// --- moves

void RoomsManager::SetNext() {
  // In a hallway the move ends in the room ahead: from hallway 2 the hero enters room 3.
  if (GetCurHallways()) {
    enterRoom(curHallwayMapID_ + 1);
    // Must follow enterRoom(), because the door calls act on the current room and would do nothing
    // in a hallway.
    CloseEnterDoor();
  } else if (beginHallway(curRoomMapID_)) {
    GameManager::Instance().Player->Save();
    // Must come before leaveRoom(), while the room is still current. The hallway's grid is already
    // set up, so the closed door can be marked on it.
    CloseOutDoor();
    leaveRoom();
  }
}

void RoomsManager::SetLast() {
  if (GetCurHallways()) {
    // Hallway i starts at room i, so its own id is that of the room behind.
    enterRoom(curHallwayMapID_);
    changeAutoBattleState(PlayerAIState::InRoom);
  } else if (beginHallway(curRoomMapID_ - 1)) {
    // Reached only if beginHallway() succeeded, so a failed move at the start of the route saves
    // nothing.
    GameManager::Instance().Player->Save();
    OpenEnterDoor();
    changeAutoBattleState(PlayerAIState::OutRoom);  // It goes on again from there.
    leaveRoom();
  }
}

void RoomsManager::setNext(Cell dir) {
  if (const Room* room = getCurRoom())
    setTrajectoryInRoom(room->roomRender.place(), dir);
  else if (const HallWaysRender* hallway = GetCurHallways())
    setTrajectoryInHallWay(hallway->dir(), dir);
}

void RoomsManager::setTrajectoryInRoom(const RoomPlace& place, Cell dir) {
  // The first room has no toLast and the last room no toNext. An empty optional differs from every
  // direction, so a step off the route ends here. The (0, 0) below serves the message alone.
  if (dir != place.toLast && dir != place.toNext)
    return engine::logError("RoomsManager.setTrajectoryInRoom: dir is error; lastDir = [{}]; nextDir = [{}]",
                            VectorUtils::Vec2IntConverToString(place.toLast.value_or(Cell(0, 0))),
                            VectorUtils::Vec2IntConverToString(place.toNext.value_or(Cell(0, 0))));
  // From room 4, going back leads into hallway 3 and going on into hallway 4.
  if (beginHallway(dir == place.toLast ? curRoomMapID_ - 1 : curRoomMapID_)) leaveRoom();
}

void RoomsManager::setTrajectoryInHallWay(Cell forwards, Cell dir) {
  // A hallway is straight, so its own direction and the opposite one are the two ways out.
  if (dir != forwards && dir != -forwards)
    return engine::logError("RoomsManager.setTrajectoryInHallWay: dir is error, dir = [{}]",
                            VectorUtils::Vec2IntConverToString(dir));
  enterRoom(dir == forwards ? curHallwayMapID_ + 1 : curHallwayMapID_);
}

bool RoomsManager::beginHallway(int id) {
  // With five rooms there are four hallways, 0 to 3. Going back from room 0 asks for -1 and going
  // on from room 4 asks for 4, and both are refused before any state changes.
  if (id < 0 || id >= std::ssize(hallWays_)) {
    engine::logError("RoomsManager: room {} has no hallway on that side", curRoomMapID_);
    return false;
  }
  // From here until leaveRoom() both ids are set. A caller that gets true must finish the move
  // with leaveRoom().
  curHallwayMapID_ = id;
  GetCurHallways()->InitTheNavMap();
  return true;
}

void RoomsManager::leaveRoom() {
  // The room is reset first, because getCurRoom() returns null once the id is cleared.
  getCurRoom()->Reset();
  curRoomMapID_ = none;
  GameManager::Instance().navMap->setCurRoom(std::nullopt);
  GetCurHallways()->Awake();
  publishPlace();
}

void RoomsManager::enterRoom(int id) {
  curRoomMapID_ = id;
  // The grid switches to the new room before the hallway is reset and before the room wakes.
  getCurRoom()->roomRender.InitTheNavMap();
  // The hallway is null when the level has just been loaded. Its id is cleared afterwards, since
  // GetCurHallways() depends on it.
  if (const HallWaysRender* hallway = GetCurHallways()) hallway->Reset();
  curHallwayMapID_ = none;
  getCurRoom()->Awake();
  publishPlace();
}

// --- doors

void RoomsManager::OpenOutDoor() {
  Room* room = getCurRoom();
  if (!room) return;
  room->roomRender.OpenOutDoor();
  changeAutoBattleState(PlayerAIState::OutRoom);
}

void RoomsManager::CloseOutDoor() {
  Room* room = getCurRoom();
  if (!room) return;
  room->roomRender.CloseOutDoor();
  // During SetNext() the room is still current although the hallway has set up its grid. The test
  // therefore asks the grid, and not the room, where the hero is.
  const bool isShutIn = GameManager::Instance().navMap->mapRenderType() == MapRenderType::Room;
  changeAutoBattleState(isShutIn ? PlayerAIState::InRoom : PlayerAIState::OutRoom);
}

void RoomsManager::OpenEnterDoor() {
  if (Room* room = getCurRoom()) room->roomRender.OpenEnterDoor();
}

void RoomsManager::CloseEnterDoor() {
  Room* room = getCurRoom();
  if (!room) return;
  room->roomRender.CloseEnterDoor();
  // In the other rooms the state of the hero's AI stays as it was.
  if (room == rooms_.back().get()) changeAutoBattleState(PlayerAIState::InRoom);
}

void RoomsManager::OpenDoorInRoomByIndex(int index) {
  if (Room* room = getCurRoom()) room->roomRender.OpenDoorInRoomByIndex(index);
}

void RoomsManager::CloseDoorInRoomByIndex(int index) {
  if (Room* room = getCurRoom()) room->roomRender.CloseDoorInRoomByIndex(index);
}

// --- monsters and objects

void RoomsManager::StartMakeMonsters() {
  if (Room* room = getCurRoom()) room->roomLogic.monsterMaker.StartCreateMonster();
}

void RoomsManager::ReleaseMonstersByBatch(int index) {
  if (Room* room = getCurRoom()) room->roomLogic.monsterMaker.ReleaseMonstersByBatchIndex(index);
}

void RoomsManager::CreateObjInRoom(int objID, engine::Vec2 localPos) {
  if (Room* room = getCurRoom()) room->roomRender.CreateObjInRoom(objID, localPos);
}

}  // namespace game
