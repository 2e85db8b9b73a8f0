#include "skills/fire/falling_stars_core.h"

#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/screen_effect.h"
#include "skills/cores/strike_area.h"

namespace game {

float FallingStarsCore::speed() const { return quickened(Speed, common().Speed()); }

ElementCore::Outcome FallingStarsCore::cast(engine::Vec3 dir) {
  stars_.add() = {.center = search().spot(dir),
                  .hitSize = HitSize(),
                  .starSize = size(),
                  .hit = hitRecord(damage()),
                  .num = Num(),
                  .interval = speed(),
                  .nextHitTick = Timer::Instance().elapsedTime()};
  return Outcome::MayRepeat;
}

// Stars that are late catch up, one in each frame.
void FStars::Update(BaseActor& owner) {
  if (IsDone() || nextHitTick > Timer::Instance().elapsedTime()) return;
  const float away = RandomUtils::GetRandom(0.0f, hitSize);
  const StrikeArea star{center + randomGroundDirection() * away, starSize};
  star.play(ElementVFXConst::FStarCircleVFX);
  star.play(ElementVFXConst::FStarHitVFX);
  star.forEachEnemy([&](BaseActor& enemy) {
    SkillEffect::Event(&owner, &enemy, ElementConst::BurnBuffID, hit);
    SkillEffect::Event(&owner, &enemy, ElementConst::FallingStarDamageID, hit);
  });
  AudioManager::Instance().PlaySound(ElementVFXConst::FalllingStarsSFX);
  ScreenEffect::Event(ElementConst::FallingStarScreenShake);
  --num;
  nextHitTick += interval;
}

}  // namespace game
