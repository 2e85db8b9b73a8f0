/*
 * Drops a shower of stars on random points around a spot, where each star burns and hurts the
 * enemies near it. A cast copies the core's values into a new FStars, so later changes to the core
 * don't touch a shower that is under way. From then on advance updates the showers, and each
 * update of a shower drops at most one star until none are left.
 */
#include "skills/fire/falling_stars_core.h"

#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "framework/tables/arguments.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/screen_effect.h"
#include "skills/cores/strike_area.h"

namespace game {

const engine::Fields& FallingStarsCoreArguments::fields() {
  using A = FallingStarsCoreArguments;
  // The list is built at the first call and lives on, so the returned reference stays valid.
  static const engine::Fields list =
      engine::Fields::of<A>(CoreArguments::fields(),
                            {
                                {"HitSize", &A::HitSize, "the radius in which the stars land", requiredArgument},
                                {"FoundDistance", &A::FoundDistance, "how far it finds enemies", requiredArgument},
                                {"RepeatInterval", &A::RepeatInterval, "seconds until a repeat", requiredArgument},
                                {"Transform", &A::Transform, "has no effect", requiredArgument},
                            });
  return list;
}

float FallingStarsCore::speed() const { return quickened(&CoreArguments::Speed, common().Speed()); }

ElementCore::Outcome FallingStarsCore::cast(engine::Vec3 dir) {
  // The first star is due at once, and the interval only separates the stars after it.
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
  // The distance is drawn, not a point of the disc, so the stars gather towards the centre: even
  // draws put half of them within half the radius, which is a quarter of the area.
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
  // The next star is timed from the planned tick, not from now. With an interval of 0.5, a star
  // due at 10.0 that falls at 10.1 is still followed by one due at 10.5.
  nextHitTick += interval;
}

}  // namespace game
