/*
 * Looks the hero's core up inside each ExecuteEffects() and hands its values to runEffects(), so
 * neither buff keeps a pointer to a core between triggers.
 */
#include "skills/poison/poison_buffs.h"

#include "entities/buffs/battle_misc.h"
#include "skills/cores/hero_core.h"
#include "skills/poison/poison_core.h"
#include "skills/poison/poison_zone_core.h"

namespace game {

void PoisonHurtBuff::ExecuteEffects() {
  const GameManager& game = GameManager::Instance();
  BaseActor* hero = game.ActorManager->PlayerActor();
  if (!hero) return;
  const auto* core = coreOfHero<PoisonCore>(CoreBuffType::Poison);
  // The hero is the source even without the core. Crits are forbidden unless Toxic.Crit() holds.
  runEffects(hero, {.AttackEnhance = core ? core->damage() : 0,
                    .ElementType = ResElementType::Poison,
                    .ForbidCrit = !game.Misc->Toxic.Crit()});
}

void PoisonFogBuff::ExecuteEffects() {
  // Unlike above, the buff's own source() runs these.
  if (const auto* core = coreOfHero<PoisonZoneCore>(CoreBuffType::PoisonZone))
    runEffects(source(), {.Size = core->size(), .CacheData = sourceData});
}

}  // namespace game
