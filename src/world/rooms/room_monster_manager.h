// Follows the monsters that a room has released, from life through their death state until they are gone.
#pragma once

#include <vector>

namespace game {

class RoomMonsterManager {
 public:
  void add(int uid) { monsters_.push_back(uid); }
  void Update();
  void Reset();

  bool isAnyAlive() const { return !monsters_.empty(); }
  bool isAnyDying() const { return !inStateDeathMonsters_.empty(); }

 private:
  std::vector<int> monsters_, inStateDeathMonsters_;  // uids
};

}  // namespace game
