#include "skills/buff_kinds.h"

#include <concepts>

#include "entities/buffs/base_core_buff.h"
#include "entities/buffs/buff_factory.h"
#include "skills/buffs/change_buffs.h"
#include "skills/buffs/life_buffs.h"
#include "skills/buffs/paralysis_buff.h"
#include "skills/buffs/trigger_buffs.h"
#include "skills/earth/earth_core.h"
#include "skills/earth/earth_quake_debuff.h"
#include "skills/earth/earth_spike_core.h"
#include "skills/elements/deflagration_buff.h"
#include "skills/elements/growth_buffs.h"
#include "skills/elements/poison_spirit_buffs.h"
#include "skills/elements/statuses.h"
#include "skills/elements/stone_buff.h"
#include "skills/elements/superconduction_buff.h"
#include "skills/fire/falling_stars_core.h"
#include "skills/fire/fire_core.h"
#include "skills/physical/frenzy_core.h"
#include "skills/poison/poison_buffs.h"
#include "skills/poison/poison_core.h"
#include "skills/poison/poison_zone_core.h"
#include "skills/thunder/thunder_attraction_buff.h"
#include "skills/thunder/thunder_core.h"
#include "skills/thunder/thunder_field_core.h"
#include "skills/weapons/shield_nut_attack.h"
#include "skills/weapons/shield_nut_core.h"
#include "skills/weapons/sword_blast.h"
#include "skills/weapons/sword_blast_dash.h"
#include "skills/wood/flower_core.h"
#include "skills/wood/haunt_arrow_core.h"

namespace game {
namespace {

// Buffs come and go in a fight, so their memory is reused. A core's is not: weak pointers to it may outlive the
// pool.
template <class Buff>
std::shared_ptr<BaseBuff> make() {
  if constexpr (std::derived_from<Buff, BaseCoreBuff>)
    return std::make_shared<Buff>();
  else
    return std::allocate_shared<Buff>(std::pmr::polymorphic_allocator<>(&BuffFactory::Instance().memory));
}

BuffKind changesCore(CoreBuffType core) {
  return {"*in", [core] { return std::make_shared<CoreBuffChangingBuff>(core); }, true};
}

BuffKind changesRun(MiscType block) {
  return {"*in", [block] { return std::make_shared<MiscChangeBuff>(block); }};
}

}  // namespace

void addBuffKinds(BuffFactory& factory) {
  using enum ResBuffType;
  constexpr bool isForActors = true;
  factory.add({
      {Counter, {"", make<BaseBuff>}},
      {Wound, {"", make<BaseBuff>}},  // The wounded actor takes more damage from hits.

      {BuffIntervalTrigger, {"pn*n", make<IntervalTriggerBuff>}},
      {BuffStackTrigger, {"iii*i", make<StackTriggerBuff>}},
      {BuffEndTrigger, {"*i", make<EndTriggerBuff>}},
      {SubjectEndTrigger, {"", make<SubjectEndTriggerBuff>}},
      {ResBuffType::RecycleBuff, {"pnn", make<game::RecycleBuff>}},

      {ResBuffType::ThunderCore, {"nnnnnnnnnnnn", make<game::ThunderCore>, isForActors}},
      {ResBuffType::EarthCore, {"nnnnnnnnnnnnnnn", make<game::EarthCore>, isForActors}},
      {ResBuffType::EarthQuakeDebuff, {"iiin", make<game::EarthQuakeDebuff>, isForActors}},
      {ResBuffType::FlowerCore, {"nnnnnnnnnnnnn", make<game::FlowerCore>, isForActors}},
      {HauntCore, {"nnnnnnnnnnnn", make<HauntArrowCore>, isForActors}},
      {ResBuffType::PoisonCore, {"nnnnnnnnnnnnn", make<game::PoisonCore>, isForActors}},
      {PoisonHurt, {"pn*n", make<PoisonHurtBuff>}},
      {PZoneCore, {"nnnnnnnnnnn", make<PoisonZoneCore>, isForActors}},
      {PoisonFog, {"pn*n", make<PoisonFogBuff>}},

      {AttributeChange, {"iiin", make<AttributeChangeBuff>, isForActors}},
      {ActionChange, {"iii", make<ActionChangeBuff>, isForActors}},
      {Paralyse, {"", make<ParalysisBuff>, isForActors}},
      {Lifesteal, {"", make<Lifestealbuff>, isForActors}},
      {Liferegen, {"", make<LifeRegenbuff>, isForActors}},

      {ResBuffType::FireCore, {"nnnnnnnnnnnnn", make<game::FireCore>, isForActors}},
      {FStarCore, {"nnnnnnnnnnnn", make<FallingStarsCore>, isForActors}},
      {TFieldCore, {"nnnnnnnnnnnn", make<ThunderFieldCore>, isForActors}},
      {ThunderAttraction, {"", make<ThunderAttractionBuff>}},
      {ESpikeCore, {"nnnnnnnnnnnn", make<EarthSpikeCore>, isForActors}},
      {ResBuffType::FrenzyCore, {"nnnnnnnnnn", make<game::FrenzyCore>, isForActors}},
      {ResBuffType::SwordBlast, {"nnnnnnnnnnnn", make<game::SwordBlast>, isForActors}},
      {ResBuffType::SwordBlastDash, {"nnnnnnnnnnnn", make<game::SwordBlastDash>, isForActors}},
      {ShieldNut, {"nnnnnnnnnnnnn", make<ShieldNutCore>, isForActors}},
      {ResBuffType::ShieldNutAttack, {"nnnnnnnnnnnnnn", make<game::ShieldNutAttack>, isForActors}},

      {FireChange, changesCore(CoreBuffType::Fire)},
      {ThunderChange, changesCore(CoreBuffType::Thunder)},
      {EarthChange, changesCore(CoreBuffType::Earth)},
      {PoisonChange, changesCore(CoreBuffType::Poison)},
      {SwordBlastChange, changesCore(CoreBuffType::Sword)},
      {ShieldNutChange, changesCore(CoreBuffType::ShieldNut)},
      {SwordBlastDashChange, changesCore(CoreBuffType::SwordDash)},
      {ShieldNutAttackChange, changesCore(CoreBuffType::ShieldNutAttack)},
      {FStarChange, changesCore(CoreBuffType::FallingStars)},
      {TFieldChange, changesCore(CoreBuffType::ThunderField)},
      {ESpikeChange, changesCore(CoreBuffType::EarthSpike)},
      {FlowerChange, changesCore(CoreBuffType::Flower)},
      {HauntChange, changesCore(CoreBuffType::HauntArrow)},
      {PZoneChange, changesCore(CoreBuffType::PoisonZone)},
      {FrenzyChange, changesCore(CoreBuffType::Frenzy)},

      {Burn, {"", make<BurnBuff>, isForActors}},
      {Electrification, {"", make<ElectrificationBuff>, isForActors}},
      {Heavy, {"", make<HeavyBuff>, isForActors}},
      {Parasitic, {"", make<ParasiticBuff>, isForActors}},
      {Toxic, {"", make<ToxicBuff>, isForActors}},
      {Deflagration, {"", make<DeflagrationBuff>, isForActors}},
      {Superconduction, {"", make<SuperconductionBuff>, isForActors}},
      {Stone, {"", make<StoneBuff>, isForActors}},
      {Growth, {"", make<GrowthBuff>}},
      {Thorn, {"", make<ThornBuff>, isForActors}},
      {PoisonSpirit, {"", make<PoisonSpiritBuff>, isForActors}},
      {PSReduce, {"", make<PSReduceBuff>, isForActors}},

      {ElectrificationChange, changesRun(MiscType::Electrification)},
      {BurnChange, changesRun(MiscType::Burn)},
      {HeavyChange, changesRun(MiscType::Heavy)},
      {ParasiticChange, changesRun(MiscType::Parasitic)},
      {ToxicChange, changesRun(MiscType::Toxic)},
      {CommonMiscChange, changesRun(MiscType::Common)},
      {WeaponMiscChange, changesRun(MiscType::Weapon)},
  });
}

}  // namespace game
