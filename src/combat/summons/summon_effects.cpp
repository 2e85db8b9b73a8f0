/*
 * Carries out the Summon effect: it creates the summon, records for whom it acts, and then runs
 * its set-up. The order matters, because InitBuffs() hands the cached stats to the buffs and
 * Awake() starts the states, which read the lifetime that SetInitInfo() may have changed.
 */
#include "combat/summons/summon_effects.h"

#include "actors/base_actor.h"
#include "combat/flying/flying_object.h"
#include "combat/summons/base_summon.h"
#include "combat/summons/summon_manager.h"
#include "engine/data/fields.h"
#include "entities/effect_kind.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/effect_type.h"

namespace game {
namespace {

struct SummonArguments {
  int summon = 0;
  static const engine::Fields& fields() {
    // The list is static, so it is built once, on the first call.
    static const engine::Fields list = engine::Fields::of<SummonArguments>({
        {"summon", &SummonArguments::summon, "what appears", {.required = true, .refersTo = "ResSummon"}},
    });
    return list;
  }
};

// What a flying object summons belongs to the actor that launched it, with the stats cached at the launch.
void projectSummon(const EffectCall& call, const SummonArguments& args) {
  // Without a source there is no camp to take over, so nothing is created.
  if (!call.source) return;
  BaseSummon* summon = GameManager::Instance().SummonManager->CreateSummon(args.summon);
  if (!summon) return;

  SummonData& data = summon->data;
  // The type decides which cast is valid. A source of another type, such as a summon, passes on
  // only its camp: the uid stays -1 and the cached stats stay at their defaults.
  if (call.source->Data->Type == EntityType::FlyingObject) {
    const FOData& shot = static_cast<const FlyingObject&>(*call.source).data;
    data.SourceActorUID = shot.SourceUid;
    data.CacheSourceData = shot.CacheSourceData;
  } else if (call.source->Data->Type == EntityType::Actor) {
    const ActorData& actor = static_cast<const BaseActor&>(*call.source).data;
    data.SourceActorUID = actor.Uid;
    // Taken now, for the element of this call, so that the summon can still use them after the
    // actor is gone.
    data.CacheSourceData = actor.GetCacheSourceData(call.ext.ElementType);
  }
  data.Camp = call.source->Data->Camp;
  summon->SetInitInfo(call.ext);
  summon->InitBuffs();
  summon->Awake();
}

}  // namespace

void addSummonEffects(SkillEffectHandlers& handlers) {
  handlers.add({{ResEffectType::Summon, effectKind(projectSummon)}});
}

}  // namespace game
