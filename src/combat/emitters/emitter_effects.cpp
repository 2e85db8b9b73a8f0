/*
 * Turns a CreateEmitter effect into a running emitter. The handler picks the row, looks up the
 * entity to place the emitter at, creates the emitter through the manager, fills in whom it fires
 * for and at, and then places and starts it. Without a source, arguments or a row to use, it does
 * nothing.
 */
#include "combat/emitters/emitter_effects.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "combat/emitters/base_emitter.h"
#include "combat/emitters/emitter_manager.h"
#include "combat/flying/flying_object.h"
#include "combat/flying/flying_object_manager.h"
#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_manager.h"
#include "combat/summons/base_summon.h"
#include "combat/summons/summon_manager.h"
#include "engine/data/fields.h"
#include "entities/effect_kind.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/effect_type.h"

namespace game {
namespace {

// Each type of entity has its own range of uids.
const BaseEntity* GetFollowEntity(int uid) {
  const GameManager& game = GameManager::Instance();
  // The integer quotient is the type: if the suffix were 1000, uid 3007 would belong to type 3.
  switch (static_cast<EntityType>(uid / GameConfig::EntityUidSuffix)) {
    case EntityType::Actor:
      return game.ActorManager->GetActorByUid(uid);
    case EntityType::FlyingObject:
      return FlyingObjectManager::Instance().GetFOByUid(uid);
    case EntityType::Interactable:
      return game.InteractableManager->GetInteractableByUid(uid);
    case EntityType::Summon:
      return game.SummonManager->GetSummonByUid(uid);
    case EntityType::Emitter:
      return game.EmitterManager->GetEmitterByUid(uid);
    // With null as the anchor, the emitter is placed at its source.
    default:
      return nullptr;
  }
}

struct CreateEmitterArguments {
  int emitter = none;
  static constexpr int none = -1;

  static const engine::Fields& fields() {
    using A = CreateEmitterArguments;
    static const engine::Fields list = engine::Fields::of<A>({
        {"emitter", &A::emitter, "what starts to shoot; -1 for nothing", {.refersTo = "ResEmitter"}},
    });
    return list;
  }
};

void createEmitter(const EffectCall& call, const CreateEmitterArguments& args) {
  if (!call.source || call.effect.args.empty()) return;
  const GameConfig& config = GameConfig::Instance();
  // In this edit mode the config's emitter replaces the one in the arguments, even if those say
  // -1.
  const bool isEditing = config.IsEditFoCollision && config.TestEditFoWay == TestEditFoWay::EmitterID;
  const int id = isEditing ? config.EditFoCollisonEmitterID : args.emitter;
  if (id == args.none) return;
  const BaseEntity* anchor = GetFollowEntity(call.ext.SkillFollowEntityUid);
  BaseEmitter* emitter = GameManager::Instance().EmitterManager->CreateEmitter(id);
  // The manager has already logged why there is no emitter.
  if (!emitter) return;

  EmitterData& data = emitter->data;
  // The camp and the uids come before SetInitInfo(), which needs the source when there is no
  // anchor. Awake() comes last, so that the states start on an emitter that is already placed.
  data.Camp = call.source->Data->Camp;
  data.SourceUid = call.source->Data->Uid;
  data.TargetUid = call.ext.SkillTargetActorUid;
  data.FiltActorUid = call.ext.SkillFiltActorUid;
  emitter->SetInitInfo(call.ext, anchor);
  emitter->Awake();
}

}  // namespace

void addEmitterEffects(SkillEffectHandlers& handlers) {
  handlers.add({{ResEffectType::CreateEmitter, effectKind(createEmitter)}});
}

}  // namespace game
