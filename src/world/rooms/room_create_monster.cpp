#include "world/rooms/room_create_monster.h"

#include <cmath>
#include <utility>

#include "actors/actor_manager.h"
#include "engine/core/log.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "profile/player.h"
#include "world/rooms/room.h"
#include "world/rooms/rooms_manager.h"
#include "world/rooms/trigger_position_utility.h"
#include "world/triggers/game_trigger_manager.h"

namespace game {
namespace {

bool areBatchesTimed() { return !GameConfig::Instance().IsCreateMonstersForTest; }

}  // namespace

void RoomCreateMonster::StartCreateMonster() {
  if (!areBatchesTimed()) return;
  isStart_ = true;
  Update();
}

void RoomCreateMonster::ReleaseMonstersByBatchIndex(int index) {
  if (areBatchesTimed()) return;
  if (index < 0 || index >= GetMonsterBatchesCount())
    return engine::logError("释放的批次不对，目前总批次为：{}，想要释放的批次为：{}", batches_.size(),
                            index + 1LL);
  createMonster(index);
  isStart_ = true;
  curBatch_ = index;
}

void RoomCreateMonster::Update() {
  if (!isStart_) return;
  monsterMgr_.Update();
  if (areBatchesTimed())
    updateTimed();
  else if (!monsterMgr_.isAnyAlive() && curBatch_ >= GetMonsterBatchesCount() - 1)
    sendTrigger();
}

void RoomCreateMonster::updateTimed() {
  const double nowMS = std::floor(Timer::Instance().elapsedTime() * 1000);
  if (monsterMgr_.isAnyAlive()) {
    if (!nextBatchTimeMS_ || nowMS < *nextBatchTimeMS_) return;
    engine::logInfo("时间到，放怪");
  }
  const int last = GetMonsterBatchesCount() - 1;
  if (curBatch_ >= last) return sendTrigger();
  createMonster(++curBatch_);
  nextBatchTimeMS_.reset();
  if (curBatch_ < last) nextBatchTimeMS_ = nowMS + batch(curBatch_ + 1).batchTimeMS;
}

void RoomCreateMonster::createMonster(int index) {
  const GameManager& game = GameManager::Instance();
  const Room* room = game.RoomManager->getCurRoom();
  if (!room) return;
  const LevelDef& level = game.RoomManager->level();
  for (const MonsterInfo& info : batch(index).monsters)
    monsterMgr_.add(game.ActorManager->CreateEnemyActor(
        {.enemyID = level.MonsterGroup[static_cast<std::size_t>(info.mType)],
         .pos = TriggerPositionUtility::ChangeToWorldPosByCurRoomCenter(info.pos, *room),
         .angle = info.angle,
         .chapterID = level.chapter,
         .levelID = level.level,
         .levelCfgId = level.levelAdjID,
         .roomID = room->id() + 1}));
}

void RoomCreateMonster::sendTrigger() {
  GameManager& game = GameManager::Instance();
  GameTriggerManager& triggers = *game.triggerMgr;
  // The victory is saved a frame later, when the last monster has dropped its loot.
  if (game.Player->run.isInLastRoom() && std::exchange(game.isWon, true)) game.Player->saveWonRun();
  if (!monsterMgr_.isAnyDying()) {
    triggers.TriggerConditionForBatchMonsters(BatchType::End, ClearType::StateNull);
    Reset();
  } else if (!isTriggerDeath_) {
    isTriggerDeath_ = true;
    triggers.TriggerConditionForBatchMonsters(BatchType::End, ClearType::StateDeath);
  }
}

void RoomCreateMonster::Reset() {
  isStart_ = false;
  monsterMgr_.Reset();
}

}  // namespace game
