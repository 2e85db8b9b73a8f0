// The skill effects and visual effects of a FlyingObject: its hits, its marker and its death.
#include "actors/base_actor.h"
#include "combat/flying/flying_object.h"
#include "entities/buffs/element_const.h"
#include "entities/colliders/entity_collider.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/screen_effect.h"
#include "presentation/effects/effect_manager.h"

namespace game {

// --- hits ---

// The hit is attributed to the source actor. If that is gone, its attributes as cached at launch are used.
void FlyingObject::OnCollidedWithActor(const Contact& contact) {
  auto& hitActor = static_cast<BaseActor&>(contact.target);
  SkillEffectExpansionStruct ext = data.AttachedSkillExt;
  ext.HurtActorCollider = contact.hurt.tagId();
  ext.HitDirect = contact.HitDirect;
  ext.SingleActionHitNum = data.hitActorCounter;
  ext.CacheData = data.CacheSourceData;
  if (ext.ElementType == ResElementType::Thunder)
    SkillEffect::Event(GetSourceActor(), &hitActor, ElementConst::ElectrificationBuffID, ext);
  if (ext.ElementType == ResElementType::Wood)
    SkillEffect::Event(GetSourceActor(), &hitActor, ElementConst::ParasiticBuffID, ext);
  SkillEffect::Events(GetSourceActor(), &hitActor, data.res.hitEffectsID, ext);
  foFuncComp_->OnCollidedWithActor(hitActor);
  ++data.hitActorCounter;
  PlayHitFX(hitActor);
  if (data.res.hitScreenEffectID != 0) ScreenEffect::Event(data.res.hitScreenEffectID);
}

void FlyingObject::PlayHitFX(BaseActor& hitActor) {
  const engine::Vec3 pos = hitActor.position();
  const engine::Vec3 size = data.size();
  const float side = position().x > pos.x ? size.x : -size.x;
  hitActor.PlayEffects(
      data.res.explosionPointVFX,
      {.pos = engine::Vec3(pos.x, hitActor.data.res.height / 2, pos.z), .scaledBy = {side, size.y, 1}});
  hitActor.PlayEffects(data.res.hitVFX, hitActor.onBody());
  AudioManager::Instance().PlaySound(data.res.hitSFX);
}

// --- landing marker ---

// The marker stays in place until the object lands.
void FlyingObject::PlayWarnningVfx(engine::Vec3 effectPos) {
  if (data.res.warnningTargetposVfx.empty()) return;
  warnningVfxID_ = PlayEffect(data.res.warnningTargetposVfx,
                              {.pos = engine::Vec3(effectPos.x, 0, effectPos.z),
                               .scaledBy = engine::Vec3(2 * data.res.warnningTargetposVfxRadius)});
}

// --- death ---

// The death effects are not owned by the object, because it returns to the pool before they end.
void FlyingObject::PlayDeathEffect() {
  SkillEffectExpansionStruct ext = SkillEffect::GetSkillExt({}, 1);
  ext.SkillSourcePos = position();
  ext.SkillFollowEntityUid = data.Uid;
  ext.CacheData = data.CacheSourceData;
  for (const int id : data.res.deathEffectIDs) {
    const BaseActor* source = GetSourceActor();
    SkillEffect::Event(this, source ? source->targeting.SearchRadarSensorsActor() : nullptr, id, ext);
  }
  for (const std::string& name : data.res.deathVFX)
    GameManager::Instance().EffectManager->playEffect(name, {.addedPos = position(), .scaledBy = data.size()});
  AudioManager::Instance().PlaySound(data.res.deathSFX);
  RemoveEffect(warnningVfxID_);
  trail.StopParticlesEmitting();
}

}  // namespace game
