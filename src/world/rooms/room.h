// One room of the level: its logic and its body. Owned by the RoomsManager until the level ends.
#pragma once

#include "world/rooms/room_builder.h"
#include "world/rooms/room_butler.h"
#include "world/rooms/room_geometry.h"

namespace game {

class Room {
 public:
  Room(int id, RoomUtility& utility, const RoomPlace& place) : roomRender(utility, place), id_(id) {}

  RoomButler roomLogic;
  RoomBuilder roomRender;

  // The triggers come first, so that they see the creation of the areas.
  void Awake() {
    roomLogic.Awake(onGround(GetSelfRealPos()), roomRender.getSize());
    roomRender.Awake();
  }
  void update() { roomLogic.update(); }
  void Reset() {
    roomLogic.Reset();
    roomRender.Reset();
  }

  int id() const { return id_; }  // its position on the route, from 0
  RoomType GetRoomType() const { return roomLogic.type; }
  engine::Vec3 GetSelfRealPos() const { return roomRender.getSelfRealPos(); }
  int GetMonsterBatchesCount() const { return roomLogic.monsterMaker.GetMonsterBatchesCount(); }
  int GetCurMonsterBatch() const { return roomLogic.monsterMaker.GetCurMonsterBatch(); }

 private:
  int id_;
};

}  // namespace game
