// The straight hallway between two consecutive rooms: a row of pieces, each with two hand rails. While the hero is
// in it, it has the navigation grid, a trigger area at each end and the level's hallway triggers. Its grid reaches
// into the next room, so that the hero is through that room's door before the room becomes current.
#pragma once

#include "world/data/cell.h"

namespace engine {
class Object;
}

namespace game {

class RoomBuilder;
class RoomUtility;
struct LevelSceneDataSO;
struct RoomStyleSO;

class HallWaysRender {
 public:
  HallWaysRender(const LevelSceneDataSO& level, const RoomBuilder& previous, const RoomBuilder& next);

  void createHallWay(const RoomUtility& utility, const RoomStyleSO& style, engine::Object& levelRoot) const;

  void InitTheNavMap() const;
  void Awake() const;
  void Reset() const;

  engine::Vec3 selfPos() const { return selfPos_; }  // its centre
  Cell dir() const { return dir_; }                  // from the previous room to the next

 private:
  int length() const;

  const LevelSceneDataSO& level_;
  Cell dir_;
  engine::Vec3 begin_;  // the middle of the previous room's edge, at the height of its floor
  engine::Vec3 selfPos_;
  int count_;  // of pieces; a remainder of the gap stays open at the next room's end
};

}  // namespace game
