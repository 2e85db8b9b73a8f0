// The skill effects and visual effects of a FlyingObject: its hits, its trail and its death.
#include <algorithm>

#include "actors/base_actor.h"
#include "combat/flying/flying_object.h"
#include "entities/colliders/entity_collider.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/object_tables.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/screen_effect.h"
#include "presentation/effects/effect_manager.h"

namespace game {
namespace {

EffectManager& pointEffects() { return *GameManager::Instance().EffectManager; }

}  // namespace

// --- hits ---

// The hit is attributed to the source actor. If that is gone, its attributes as cached at launch are used.
void FlyingObject::OnCollidedWithActor(const Contact& contact) {
  auto& hitActor = static_cast<BaseActor&>(contact.target);
  SkillEffectExpansionStruct ext = data.AttachedSkillExt;
  ext.HurtActorCollider = contact.hurt.tagId();
  ext.HitDirect = contact.HitDirect;
  ext.SingleActionHitNum = data.hitActorCounter;
  ext.CacheData = data.CacheSourceData;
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

// --- trail ---

// Only one more effect is played after the first one that fades out, so content lists such an effect last.
void FlyingObject::PlayPermanentEffect() {
  for (const std::string& name : data.res.permanentEffect) {
    const int id = PlayEffect(name, onBody());
    PernamentVfxIds_.push_back(id);
    if (IsPerVfxsExistDissipationComp_) return;
    IsPerVfxsExistDissipationComp_ = pointEffects().IsExistDissipationComp(id);
  }
}

bool FlyingObject::isFaded() const {
  return std::ranges::all_of(PernamentVfxIds_, [](int id) {
    return !pointEffects().IsExistDissipationComp(id) || pointEffects().IsAllParticleDeath(id);
  });
}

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
  for (const int id : data.res.deathEffectIDs) {
    const BaseActor* source = GetSourceActor();
    SkillEffect::Event(this, source ? source->targeting.SearchRadarSensorsActor() : nullptr, id, ext);
  }
  for (const std::string& name : data.res.deathVFX)
    pointEffects().playEffect(name, {.addedPos = position(), .scaledBy = data.size()});
  AudioManager::Instance().PlaySound(data.res.deathSFX);
  RemoveEffect(warnningVfxID_);
  if (IsPerVfxsExistDissipationComp_)
    for (const int id : PernamentVfxIds_) pointEffects().StopParticleEmitting(id);
}

}  // namespace game
