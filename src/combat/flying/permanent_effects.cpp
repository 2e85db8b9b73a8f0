/*
 * Plays an owner's lasting effects and keeps their ids, so that they can be stopped together and
 * asked whether they have died out. One flag, set in play() and cleared by Reset(), decides both
 * when playing ends and whether stopping does anything.
 */
#include "combat/flying/permanent_effects.h"

#include <algorithm>

#include "entities/base_entity.h"
#include "framework/game_manager.h"
#include "presentation/effects/effect_manager.h"

namespace game {

// Only one more effect is played after the first one that fades out, so content lists such an effect last.
void PermanentEffects::play(BaseEntity& owner, std::span<const std::string> names) {
  // Of A, B, C and D, where B is the first that fades out, A, B and C are played.
  for (const std::string& name : names) {
    const int id = owner.PlayEffect(name, owner.onBody());
    PernamentVfxIds_.push_back(id);
    if (IsPerVfxsExistDissipationComp_) return;
    IsPerVfxsExistDissipationComp_ = GameManager::Instance().EffectManager->IsExistDissipationComp(id);
  }
}

void PermanentEffects::StopParticlesEmitting() const {
  if (!IsPerVfxsExistDissipationComp_) return;
  for (const int id : PernamentVfxIds_) GameManager::Instance().EffectManager->StopParticleEmitting(id);
}

bool PermanentEffects::isFaded() const {
  EffectManager& effects = *GameManager::Instance().EffectManager;
  // An effect that can't fade counts as faded, and so does an empty list, so neither keeps the
  // owner waiting.
  return std::ranges::all_of(PernamentVfxIds_, [&](int id) {
    return !effects.IsExistDissipationComp(id) || effects.IsAllParticleDeath(id);
  });
}

void PermanentEffects::Reset() {
  PernamentVfxIds_.clear();
  IsPerVfxsExistDissipationComp_ = false;
}

}  // namespace game
