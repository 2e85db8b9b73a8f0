// The actions that need no room, stage or panel, each with its parameters.
#include <string>
#include <vector>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "entities/skill_effect.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "world/triggers/game_trigger_manager.h"
#include "world/triggers/trigger_area_manager.h"
#include "world/triggers/trigger_kinds.h"
#include "world/triggers/trigger_path_finding_node_manager.h"
#include "world/triggers/trigger_records.h"

// The position of a name is the value of its camp, so the order must follow EntityCamp.
// ThingStructAddSkillEffect::check() also takes the length of this list as the number of camps.
template <>
struct engine::EnumNames<game::EntityCamp> {
  static constexpr std::string_view names[] = {"None", "Player", "Ally", "Enemy", "Neutral"};
};

namespace game {
namespace {

// operateTrigger() reaches every registration with this name, not just the newest. Enabling one
// that is already enabled still goes through GameTrigger::setEnable(), which adds its countdown
// timer once more.
struct ThingStructTrigger final : ThingStructBase {
  static const engine::Fields& fields() {
    using T = ThingStructTrigger;
    // Built on the first call and then shared by all instances, which works because the list holds
    // pointers to members and not addresses inside one object.
    static const engine::Fields list = engine::Fields::of<T>({
        {"tag", &T::tag, "the trigger", {.refersTo = GameTriggerSO::kind}},
        {"isEnable", &T::isEnable, "1 enables it, 0 disables it"},
    });
    return list;
  }

  void ToDoThing() override { GameManager::Instance().triggerMgr->operateTrigger(tag, isEnable); }

  std::string tag = "None";
  LenientFlag isEnable;
};

struct ThingStructTriggerArea final : ThingStructBase {
  static const engine::Fields& fields() {
    using T = ThingStructTriggerArea;
    static const engine::Fields list = engine::Fields::of<T>({
        {"tag", &T::tag, "the area", {.refersTo = TriggerAreaSO::kind}},
        {"isEnable", &T::isEnable, "1 creates it, 0 removes it"},
    });
    return list;
  }

  void ToDoThing() override {
    TriggerAreaManager& areas = *GameManager::Instance().areaMgr;
    // One record can only create or remove. A trigger that is to do both at different times needs
    // a partner with the opposite flag.
    if (isEnable)
      areas.CreateArea(tag);
    else
      areas.RemoveArea(tag);
  }

  std::string tag = "None";
  LenientFlag isEnable;
};

// Runs a skill effect without a source on every actor of a camp.
struct ThingStructAddSkillEffect final : ThingStructBase {
  static const engine::Fields& fields() {
    using T = ThingStructAddSkillEffect;
    static const engine::Fields list = engine::Fields::of<T>({
        {"actorType", &T::actorType, "the camp on whose actors it runs"},
        {"effctID", &T::effctID, "the skill effect, which has no source", {.refersTo = ResSkillEffect::table}},
    });
    return list;
  }
  // The cast would turn a negative value into a huge one, so a single comparison guards both ends.
  // With the five names above, 4 (Neutral) passes and 5 is refused.
  void check(TriggerParams& params) const {
    if (static_cast<std::size_t>(actorType.value) >= std::size(engine::EnumNames<EntityCamp>::names))
      params.refuse("there is no such camp");
  }

  void ToDoThing() override {
    engine::logDebug("添加skill effect");
    const ActorManager& actors = *GameManager::Instance().ActorManager;
    // The list is a member and is cleared, not rebuilt, so a looping trigger can reuse its memory.
    targets.clear();
    for (const BaseActor* actor : actors.GetCampActors(actorType)) targets.push_back(actor->Data->Uid);
    // Each Uid is looked up just before its effect runs. If an earlier effect has removed that
    // actor, the lookup gives null and the actor is skipped, where a stored pointer would dangle.
    for (const int uid : targets)
      if (BaseActor* actor = actors.GetActorByUid(uid)) SkillEffect::Event(nullptr, actor, effctID);
  }

  Named<EntityCamp> actorType;
  int effctID = 0;
  std::vector<int> targets;  // a copy, because the effect may spawn actors
};

// It has no parameters and so declares no fields(). It only posts the event, and what follows is
// up to the listeners.
struct ThingStructEnterBossRoom final : ThingStructBase {
  void ToDoThing() override {
    engine::logDebug("[触发器] 进入boss房间");
    EventSystem::Instance().PostEvent(EventType::ENTER_BOSS_ROOM);
  }
};

struct ThingStructPathFindingNode final : ThingStructBase {
  static const engine::Fields& fields() {
    using T = ThingStructPathFindingNode;
    static const engine::Fields list =
        engine::Fields::of<T>({{"tag", &T::tag, "the waypoint", {.refersTo = PathFindingNodeSO::kind}}});
    return list;
  }

  void ToDoThing() override {
    engine::logDebug("寻路点生成");
    GameManager::Instance().pathFindingNodeMgr->CreatePathFindingNode(tag);
  }

  std::string tag = "None";
};

struct ThingStructPostVictoryEvent final : ThingStructBase {
  void ToDoThing() override { EventSystem::Instance().PostEvent(EventType::VICTORY); }
};

}  // namespace

// Ties each value of ThingTriggered to the struct that the factory builds for it. The structs sit
// in an unnamed namespace, so no other file can register them, and a new one here stays unusable
// until it gets its line.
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
