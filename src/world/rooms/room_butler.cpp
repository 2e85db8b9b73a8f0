#include "world/rooms/room_butler.h"

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_manager.h"
#include "engine/core/log.h"
#include "framework/game_manager.h"
#include "world/data/level_scene_data.h"
#include "world/route/weighted_draw.h"
#include "world/triggers/game_trigger_manager.h"

namespace game {

void RoomButler::setTriggers(const RoomBaseInfo& contents, JVRandom& random) {
  triggers_ = contents.usualTriggers;
  if (const WeightedDraw draw = drawByWeight(contents.weightTriggers, &WeightTriggerInfo::weight, random);
      draw.index) {
    const std::string& name = triggers_.emplace_back(contents.weightTriggers[*draw.index].so);
    engine::logInfo("权重出的so：{}, 需要的权重：{}, 实际权重：{}", name, draw.cumulative, draw.drawn);
  }
  for (const WeightTriggerInfo& chance : contents.randomTriggers) {
    const int percent = random.Range(0, 100);
    if (percent >= chance.weight) continue;
    engine::logInfo("随机出的so：{}, 需要的随机值：{}, 实际随机值：{}", chance.so, chance.weight, percent);
    triggers_.push_back(chance.so);
  }
}

void RoomButler::Awake(engine::Vec2 center, engine::Vec2 size) {
  engine::logInfo("房间触发器唤醒数量：{}", triggers_.size());
  for (const std::string& name : triggers_) GameManager::Instance().triggerMgr->CreateGameTrigger(name);
  entityDetector_.Init(center, size);
  entityDetector_.Awake();
}

void RoomButler::update() {
  const GameManager& game = GameManager::Instance();
  monsterMaker.Update();
  entityDetector_.Update(game.ActorManager->Actors(), game.InteractableManager->Interactables());
  if (haveAllInteractablesSucceeded())
    game.triggerMgr->TriggerConditionForInteractive(InteractedSuccessfullyType::All);
}

bool RoomButler::haveAllInteractablesSucceeded() const {
  const std::vector<int>& uids = entityDetector_.interactableIDs();
  return !uids.empty() && std::ranges::all_of(uids, [](int uid) {
    const BaseInteractable* interactable = GameManager::Instance().InteractableManager->GetInteractableByUid(uid);
    return !interactable || interactable->data.EventDone;
  });
}

void RoomButler::Reset() {
  engine::logInfo("清空房间触发器:{}", triggers_.size());
  for (const std::string& name : triggers_) GameManager::Instance().triggerMgr->RemoveGameTrigger(name);
  entityDetector_.Reset();
  monsterMaker.Reset();
}

}  // namespace game
