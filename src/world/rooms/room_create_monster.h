// Releases a room's batches of monsters and reports when the last one is cleared: once when all its monsters are
// dead, and once when they are gone. The chapter chooses the mode (GameConfig::IsCreateMonstersForTest):
//
//   timed    StartCreateMonster() releases the first batch. Each further one comes when no monster is alive, or
//            when its time has passed.
//   single   ReleaseMonstersByBatchIndex() releases each batch.
//
// A call of the other mode is ignored.
#pragma once

#include <optional>
#include <span>

#include "world/data/room_data.h"
#include "world/rooms/room_monster_manager.h"

namespace game {

class RoomCreateMonster {
 public:
  void Init(std::span<const MonsterBatchInfo> batches) { batches_ = batches; }
  void StartCreateMonster();
  void ReleaseMonstersByBatchIndex(int index);  // from 0
  void Update();
  void Reset();  // stops it, and forgets its monsters

  int GetMonsterBatchesCount() const { return static_cast<int>(batches_.size()); }
  int GetCurMonsterBatch() const { return curBatch_; }  // the index of the batch released last, or -1

 private:
  const MonsterBatchInfo& batch(int index) const { return batches_[static_cast<std::size_t>(index)]; }
  void updateTimed();
  void createMonster(int index);
  void sendTrigger();

  std::span<const MonsterBatchInfo> batches_;
  RoomMonsterManager monsterMgr_;
  int curBatch_ = -1;
  std::optional<double> nextBatchTimeMS_;  // in game time
  bool isStart_ = false;
  bool isTriggerDeath_ = false;  // it has reported that all are dead, which it does once in its life
};

}  // namespace game
