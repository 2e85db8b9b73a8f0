#include "skills/weapons/nut_shard.h"

#include <algorithm>

#include "entities/buffs/element_const.h"
#include "entities/buffs/weapon_const.h"
#include "entities/navigation/nav_map.h"
#include "entities/skill_effect.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "presentation/effects/effect_manager.h"
#include "skills/cores/strike_area.h"

namespace game {

void NutShard::start(const Values& values, engine::Vec3 from, engine::Vec3 jump) {
  values_ = values;
  dir_ = jump;
  jumpsLeft_ = values.jumpTimes;
  jumpFrom(from);
}

// A jump lasts as long as its visual effect. The clock decides only if that effect is missing. The shard flies
// straight to where it will explode, even if the room's border has shifted that point off the line of `dir_`.
void NutShard::Update(BaseActor& thrower) {
  if (IsDone()) return;
  const float progress = static_cast<float>(Timer::Instance().elapsedTime() - startTick_) / values_.jumpSeconds;
  if (EffectNode* node = GameManager::Instance().EffectManager->GetEffectNode(VFXID_))
    return node->setPos(glm::mix(startPos_, endPos_, std::min(progress, 1.0f)));
  if (VFXID_ == -1 && progress < 1) return;

  explode(thrower);
  jumpsLeft_ = hitWall_ ? 0 : jumpsLeft_ - 1;
  if (!IsDone()) jumpFrom(endPos_);
}

void NutShard::Reset() const { GameManager::Instance().EffectManager->removeEffect(VFXID_); }

void NutShard::jumpFrom(engine::Vec3 from) {
  const GameManager& game = GameManager::Instance();
  const NavMap::Raycast landing = game.navMap->GetRaycastValidPos(from, dir_);
  startPos_ = from;
  endPos_ = landing.pos;
  hitWall_ = landing.isBorder;
  startTick_ = Timer::Instance().elapsedTime();
  VFXID_ =
      game.EffectManager->playEffect(WeaponVFXConst::NutShardVFX, {.pos = from, .lifeTimeS = values_.jumpSeconds});
}

void NutShard::explode(BaseActor& thrower) const {
  const StrikeArea area{endPos_, values_.radius};
  area.play(WeaponVFXConst::NutShardHit);
  AudioManager::Instance().PlaySound(WeaponVFXConst::ShieldNutShardBoomSFX);
  const SkillEffectExpansionStruct ext{.AttackEnhance = values_.damage, .ElementType = ResElementType::Wood};
  area.forEachEnemy([&](BaseActor& enemy) {
    for (const int id : {ElementConst::ParasiticBuffID, WeaponConst::NutShardBoom, WeaponConst::NutHitShake})
      SkillEffect::Event(&thrower, &enemy, id, ext);
  });
}

}  // namespace game
