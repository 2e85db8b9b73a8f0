// What a flying object does to others and shows of itself: its hits, its trail, its end.
#include <algorithm>

#include "combat/flying/flying_object.h"
#include "framework/game_manager.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/screen_effect.h"

namespace game {
namespace {

EffectManager& pointEffects() { return *GameManager::Instance().EffectManager; }

}  // namespace

// --- hits ---

// The sender answers for it; once he is gone, what he was like when he sent it.
void FlyingObject::OnCollidedWithActor(const Contact& contact) {
  auto& struck = static_cast<BaseActor&>(contact.target);
  SkillEffectExpansionStruct ext = data.AttachedSkillExt;
  ext.HurtActorCollider = contact.hurt.tagId();
  ext.HitDirect = contact.HitDirect;
  ext.SingleActionHitNum = data.hitActorCounter;
  ext.CacheData = data.CacheSourceData;
  SkillEffect::Events(GetSourceActor(), &struck, data.res.hitEffectsID, ext);
  foFuncComp_->OnCollidedWithActor(struck);
  ++data.hitActorCounter;
  PlayHitFX(struck);
  if (data.res.hitScreenEffectID != 0) ScreenEffect::Event(data.res.hitScreenEffectID);
}

void FlyingObject::PlayHitFX(BaseActor& struck) {
  const engine::Vec3 place = struck.position();
  const engine::Vec3 size = data.size();
  const float side = position().x > place.x ? size.x : -size.x;
  struck.PlayEffects(
      data.res.explosionPointVFX,
      {.pos = engine::Vec3(place.x, struck.data.res.height / 2, place.z), .scaledBy = {side, size.y, 1}});
  struck.PlayEffects(data.res.hitVFX, struck.onBody());
  AudioManager::Instance().PlaySound(data.res.hitSFX);
}

// --- its trail ---

// After the first one that fades only one more is played: content names such a one last.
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

// Stays where it was put until the object comes down.
void FlyingObject::PlayWarnningVfx(engine::Vec3 effectPos) {
  if (data.res.warnningTargetposVfx.empty()) return;
  warnningVfxID_ = PlayEffect(data.res.warnningTargetposVfx,
                              {.pos = engine::Vec3(effectPos.x, 0, effectPos.z),
                               .scaledBy = engine::Vec3(2 * data.res.warnningTargetposVfxRadius)});
}

// --- its end ---

// What it leaves behind is not its own: it goes back to the pool before that is over.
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
