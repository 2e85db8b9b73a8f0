/*
 * Launches a flying object for an actor's skill. Registration ties the effect type to the
 * function, which gets an object from the manager, copies the shooter's identity into it, hands it
 * the skill's context and wakes it last.
 */
#include "combat/flying/launch_effects.h"

#include "actors/base_actor.h"
#include "actors/effect_arguments.h"
#include "combat/flying/flying_object.h"
#include "combat/flying/flying_object_manager.h"
#include "entities/effect_kind.h"
#include "framework/tables/rows/effect_type.h"

namespace game {
namespace {

void projectFlyingObject(const EffectCall& call, const ProjectFlyingObjectArguments& args) {
  if (!call.source || call.source->Data->Type != EntityType::Actor) return;
  const auto& source = static_cast<const BaseActor&>(*call.source);
  const SkillEffectExpansionStruct& ext = call.ext;
  FlyingObject* shot = FlyingObjectManager::Instance().CreateFO(args.flyingObject);
  if (!shot) return;

  // The data is complete before attach(), SetInitInfo() and Awake() run, so whatever they read
  // there already belongs to this shot.
  FOData& data = shot->data;
  data.SourceUid = source.data.Uid;
  data.CacheSourceData = source.data.GetCacheSourceData(ext.ElementType);
  data.Camp = source.data.Camp;
  data.TargetPos = ext.SkillTargetPos;
  shot->attach(ext);
  shot->SetInitInfo(source, ext, static_cast<int>(args.direction), args.distance);
  shot->Awake();
}

}  // namespace

void addFlyingObjectEffects(SkillEffectHandlers& handlers) {
  handlers.add({{ResEffectType::ProjectFlyingObject, effectKind(projectFlyingObject)}});
}

}  // namespace game
