// The body of a room: its objects, its doors and its navigation grid. Everything that it creates hangs below the
// floor, and is destroyed with the level's root.
#pragma once

#include <optional>
#include <vector>

#include "engine/scene/ref.h"
#include "world/data/cell.h"
#include "world/doors/placed_door.h"
#include "world/rooms/room_create_interactive.h"
#include "world/rooms/room_pieces.h"

namespace game {

class PiecePlacer;
class RoomUtility;
struct RoomStyleSO;

// A room's cell on the route, and the directions of its neighbours.
struct RoomPlace {
  Cell cell{0, 0};
  std::optional<Cell> toLast, toNext;
};

class RoomBuilder {
 public:
  RoomBuilder(RoomUtility& utility, const RoomPlace& place) : utility_(utility), place_(place) {}

  RoomCreateInteractive interactive;

  // --- while the level is built, in this order ---
  void setRoom(const RoomDataSO& layout, const StyleForRoomTypeSO& typeStyle, const RoomStyleSO& style,
               Cell cellSize);                 // draws the pieces
  void createRoom(engine::Object& levelRoot);  // the floor, corners, decorations and high walls
  void createAirWall();
  void createDoor();

  // --- when the hero enters and leaves ---
  void InitTheNavMap();  // also opens all doors
  void Awake() const;    // creates the standard trigger areas and the waypoints
  void Reset() const;    // removes all trigger areas

  // --- doors; those to other rooms post the condition RoomDoor, and do nothing if the room lacks them ---
  void OpenEnterDoor();
  void CloseEnterDoor();
  void OpenOutDoor();
  void CloseOutDoor();
  void OpenDoorInRoomByIndex(int index) { operateDoorInRoom(index, true); }  // from 0
  void CloseDoorInRoomByIndex(int index) { operateDoorInRoom(index, false); }

  void CreateObjInRoom(int objID, engine::Vec2 localPos);  // ignores an unknown id

  const RoomPlace& place() const { return place_; }
  Cell getSize() const { return roomSize_; }
  engine::Vec3 getSelfRealPos() const { return position_; }  // of the floor
  const PlacedDoor* GetEntrance() const { return enterDoor_ ? &*enterDoor_ : nullptr; }
  const PlacedDoor* GetExit() const { return outDoor_ ? &*outDoor_ : nullptr; }

 private:
  PiecePlacer placer() const;
  void createCorners();
  void createDecorationsAndHighWalls();
  void markBoundary() const;
  void markDecorationsAndHighWalls() const;
  void operateDoorInRoom(int index, bool isOpen);

  RoomUtility& utility_;
  RoomPlace place_;
  const RoomStyleSO* style_ = nullptr;
  RoomPieces pieces_;
  Cell roomSize_{0, 0};
  engine::Vec3 position_{0, 0, 0};

  engine::ObjectRef floor_;
  std::vector<engine::ObjectRef> boundary_;  // the corners, then the closed walls
  std::optional<PlacedDoor> enterDoor_, outDoor_;
  std::optional<std::vector<PlacedDoor>> doorsInRoom_;  // none if the floor has no FloorElement
};

}  // namespace game
