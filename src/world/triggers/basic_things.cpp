// The actions that need no room, stage or panel. Each reads its parameters in the order of its members.
#include <string>
#include <vector>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "entities/skill_effect.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "world/triggers/game_trigger_manager.h"
#include "world/triggers/trigger_area_manager.h"
#include "world/triggers/trigger_kinds.h"
#include "world/triggers/trigger_path_finding_node_manager.h"
#include "world/triggers/trigger_records.h"

namespace game {
namespace {

struct ThingStructTrigger final : ThingStructBase {
  explicit ThingStructTrigger(TriggerParams& params)
      : tag(params.text(GameTriggerSO::kind)), isEnable(params.lenientFlag()) {}

  void ToDoThing() override { GameManager::Instance().triggerMgr->operateTrigger(tag, isEnable); }

  std::string tag;
  bool isEnable;
};

struct ThingStructTriggerArea final : ThingStructBase {
  explicit ThingStructTriggerArea(TriggerParams& params)
      : tag(params.text(TriggerAreaSO::kind)), isEnable(params.lenientFlag()) {}

  void ToDoThing() override {
    TriggerAreaManager& areas = *GameManager::Instance().areaMgr;
    if (isEnable)
      areas.CreateArea(tag);
    else
      areas.RemoveArea(tag);
  }

  std::string tag;
  bool isEnable;
};

// Runs a skill effect without a source on every actor of a camp.
struct ThingStructAddSkillEffect final : ThingStructBase {
  static constexpr std::string_view camps[] = {"None", "Player", "Ally", "Enemy", "Neutral"};

  explicit ThingStructAddSkillEffect(TriggerParams& params)
      : actorType(params.choice<EntityCamp>(camps)), effctID(params.integer(ResSkillEffect::table)) {
    if (static_cast<std::size_t>(actorType) >= std::size(camps)) params.refuse("there is no such camp");
  }

  void ToDoThing() override {
    engine::logDebug("添加skill effect");
    const ActorManager& actors = *GameManager::Instance().ActorManager;
    targets.clear();
    for (const BaseActor* actor : actors.GetCampActors(actorType)) targets.push_back(actor->Data->Uid);
    for (const int uid : targets)
      if (BaseActor* actor = actors.GetActorByUid(uid)) SkillEffect::Event(nullptr, actor, effctID);
  }

  EntityCamp actorType;
  int effctID;
  std::vector<int> targets;  // a copy, because the effect may spawn actors
};

struct ThingStructEnterBossRoom final : ThingStructBase {
  void ToDoThing() override {
    engine::logDebug("[触发器] 进入boss房间");
    EventSystem::Instance().PostEvent(EventType::ENTER_BOSS_ROOM);
  }
};

struct ThingStructPathFindingNode final : ThingStructBase {
  explicit ThingStructPathFindingNode(TriggerParams& params) : tag(params.text(PathFindingNodeSO::kind)) {}

  void ToDoThing() override {
    engine::logDebug("寻路点生成");
    GameManager::Instance().pathFindingNodeMgr->CreatePathFindingNode(tag);
  }

  std::string tag;
};

struct ThingStructPostVictoryEvent final : ThingStructBase {
  void ToDoThing() override { EventSystem::Instance().PostEvent(EventType::VICTORY); }
};

}  // namespace

void addBasicThings(TriggerKinds& kinds) {
  ThingStructFactory& things = kinds.things;
  things.add<ThingStructTrigger>(ThingTriggered::TriggerCloseOrOpen);
  things.add<ThingStructTriggerArea>(ThingTriggered::TriggerAreaCloeseOrOpen);
  things.add<ThingStructAddSkillEffect>(ThingTriggered::AddSkillEffect);
  things.add<ThingStructEnterBossRoom>(ThingTriggered::EnterBossRoom);
  things.add<ThingStructPathFindingNode>(ThingTriggered::PathFindingNode);
  things.add<ThingStructPostVictoryEvent>(ThingTriggered::PostVictoryEvent);
}

}  // namespace game
