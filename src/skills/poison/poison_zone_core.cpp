/*
 * Splits a use into marking and bursting. cast() chooses the places and mark() stores them in
 * pzones_ with the size, damage and fog duration of that moment; advance() then takes them out,
 * strikes the enemies inside and lays the fogs. Changes to the core between the two steps
 * therefore don't reach a zone that is already marked.
 */
#include "skills/poison/poison_zone_core.h"

#include <iterator>

#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "framework/tables/arguments.h"
#include "framework/util/random_utils.h"
#include "presentation/audio_manager.h"

namespace game {

const engine::Fields& PoisonZoneCoreArguments::fields() {
  using A = PoisonZoneCoreArguments;
  static const engine::Fields list =
      engine::Fields::of<A>(CoreArguments::fields(),
                            {
                                {"FoundDistance", &A::FoundDistance, "how far it finds enemies", requiredArgument},
                                {"RepeatInterval", &A::RepeatInterval, "seconds until a repeat", requiredArgument},
                                {"Transform", &A::Transform, "has no effect", requiredArgument},
                            });
  return list;
}

float PoisonZoneCore::duration() const { return raised(&CoreArguments::Duration, common().Duration()); }

// --- marking ---

ElementCore::Outcome PoisonZoneCore::cast(engine::Vec3 dir) {
  const int zones = Num();
  if (zones <= 0) return Outcome::Spent;
  TargetChoice& choice = search();
  std::vector<BaseActor*>& enemies = choice.found();
  // More enemies than zones: with 3 zones and 5 enemies, the first zone goes to the one preferred
  // for dir and two more are drawn from the rest.
  if (zones < std::ssize(enemies)) {
    for (int i = 0; i < zones; ++i) {
      BaseActor* enemy = i == 0 ? choice.preferred(dir) : choice.any();
      mark(enemy->position());
      // The reference is to the list that choice itself draws from, so erasing here keeps a later
      // draw from picking the same enemy.
      std::erase(enemies, enemy);
    }
  } else {
    for (const BaseActor* enemy : enemies) mark(enemy->position());
    // Zones left over once the enemies have one each: 3 zones and 2 enemies leave one random spot.
    // i is 0 only if there are no enemies, and then the first zone follows dir.
    for (auto i = std::ssize(enemies); i < zones; ++i) mark(i == 0 ? choice.emptySpot(dir) : randomSpot());
  }
  return Outcome::MayRepeat;
}

engine::Vec3 PoisonZoneCore::randomSpot() const {
  const engine::Vec3 direction = randomGroundDirection();
  return owner().position() + direction * RandomUtils::GetRandom(0.0f, FoundDistance());
}

// --- bursting ---

void PoisonZoneCore::advance() {
  while (!pzones_.empty()) {
    // Copied and removed before it bursts, so the zone stays valid even if pzones_ changes
    // meanwhile. The last one marked bursts first.
    const PZone zone = pzones_.back();
    pzones_.pop_back();
    burst(zone);
  }
}

void PoisonZoneCore::burst(const PZone& zone) {
  zone.area.play(ElementVFXConst::PZoneVFX);
  AudioManager::Instance().PlaySound(ElementVFXConst::PoisonZoneSFX);
  zone.area.forEachEnemy([&](BaseActor& enemy) {
    SkillEffect::Event(&owner(), &enemy, ElementConst::PoisonZoneDamageID, hitRecord(zone.damage));
  });
  BuildPoisonFog(zone);
}

void PoisonZoneCore::BuildPoisonFog(const PZone& zone) {
  // A fog belongs to a place and not to an enemy, hence no target.
  SkillEffect::Event(&owner(), nullptr, ElementConst::PoisonFogID,
                     {.SkillSourcePos = zone.area.center, .Duration = zone.fogDuration, .Size = zone.area.radius});
}

}  // namespace game
