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
  data.AttachedSkillExt = ext;
  data.TargetPos = ext.SkillTargetPos;
  if (ext.Duration != 0) data.LifeTime = ext.Duration;
  if (ext.Speed != 0) data.attributes[EntityAttributeMap::Movespeed].ChangeBaseValue(ext.Speed);
  if (ext.Size != 0) shot->ScaleBaseSize(ext.Size);
  shot->SetInitInfo(source, ext, call.integer(1), call.number(2));
  shot->Awake();
}

}  // namespace

void addFlyingObjectEffects(SkillEffectHandlers& handlers) {
  handlers.add({{ResEffectType::ProjectFlyingObject, {.arguments = "nnn", .event = projectFlyingObject}}});
}

}  // namespace game
