#include "combat/flying/launch_effects.h"

#include "actors/base_actor.h"
#include "combat/flying/flying_object.h"
#include "combat/flying/flying_object_manager.h"

namespace game {
namespace {

void projectFlyingObject(const EffectCall& call) {
  if (!call.source || call.source->Data->Type != EntityType::Actor) return;
  const auto& source = static_cast<const BaseActor&>(*call.source);
  const SkillEffectExpansionStruct& ext = call.ext;
  FlyingObject* shot = FlyingObjectManager::Instance().CreateFO(call.integer(0));
  if (!shot) return;

  FOData& data = shot->data;
  data.SourceUid = source.data.Uid;
  data.CacheSourceData = source.data.GetCacheSourceData(ext.ElementType);
  data.Camp = source.data.Camp;
  data.TargetPos = ext.SkillTargetPos;
  shot->attach(ext);
  shot->SetInitInfo(source, ext, call.integer(1), call.number(2));
  shot->Awake();
}

}  // namespace

void addFlyingObjectEffects(SkillEffectHandlers& handlers) {
  handlers.add({{ResEffectType::ProjectFlyingObject, {.arguments = "nnn", .event = projectFlyingObject}}});
}

}  // namespace game
