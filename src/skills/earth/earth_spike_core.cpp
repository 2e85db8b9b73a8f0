/*
 * Turns each cast into an ESpike that then runs on its own. The cast picks the spot and copies
 * size, hit, number and timing into the entry, so later changes to the core don't affect it.
 * advance() then updates the entries, and each one strikes whenever its trigger time has passed,
 * until no bursts are left.
 */
#include "skills/earth/earth_spike_core.h"

#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "framework/tables/arguments.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/screen_effect.h"

namespace game {

const engine::Fields& EarthSpikeCoreArguments::fields() {
  using A = EarthSpikeCoreArguments;
  static const engine::Fields list = engine::Fields::of<A>(
      CoreArguments::fields(),
      {
          {"FoundDistance", &A::FoundDistance, "how far it finds enemies", requiredArgument},
          {"SpikeInterval", &A::SpikeInterval, "seconds between two bursts", requiredArgument},
          {"RepeatInterval", &A::RepeatInterval, "seconds until a repeat", requiredArgument},
          {"Transform", &A::Transform, "has no effect", requiredArgument},
      });
  return list;
}

float EarthSpikeCore::speed() const { return raised(&CoreArguments::Speed, common().Speed()); }

ElementCore::Outcome EarthSpikeCore::cast(engine::Vec3 dir) {
  // Without an enemy in range this is a random empty spot, so the cast still takes place.
  const engine::Vec3 spot = search().spot(dir);
  SkillEffectExpansionStruct hit = hitRecord(damage());
  hit.SkillSourcePos = spot;
  espikes_.add() = {.area = {spot, size()},
                    .hit = hit,
                    .num = Num(),
                    .interval = SpikeInterval(),
                    .triggerTick = Timer::Instance().elapsedTime() + speed()};
  return Outcome::MayRepeat;
}

// Bursts that are late catch up, one in each frame.
void ESpike::Update(BaseActor& owner) {
  // With a speed() of 0.5, an interval of 0.3 and three bursts, they are due 0.5, 0.8 and 1.1
  // seconds after the cast.
  if (IsDone() || Timer::Instance().elapsedTime() <= triggerTick) return;
  area.play(ElementVFXConst::ESpikeCircleVFX);
  area.play(ElementVFXConst::ESpikeHitVFX);
  area.forEachEnemy([&](BaseActor& enemy) {
    SkillEffect::Event(&owner, &enemy, ElementConst::HeavyBuffID, hit);
    SkillEffect::Event(&owner, &enemy, ElementConst::EarthSpikeDamageID, hit);
    // Without a source, the knockback pushes away from the spot.
    SkillEffect::Event(nullptr, &enemy, ElementConst::SpikeHitBack, hit);
  });
  AudioManager::Instance().PlaySound(ElementVFXConst::EarthSpikeSFX);
  ScreenEffect::Event(ElementConst::EarthSpikeScreenShake);
  --num;
  // Counted from the due time and not from now, so a late frame doesn't delay the bursts after it.
  triggerTick += interval;
}

}  // namespace game
