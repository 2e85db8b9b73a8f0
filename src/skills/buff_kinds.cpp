/*
 * Builds the table that links each ResBuffType to the way its buff is created and its arguments
 * are described. Four helpers produce the entries: forAll() and forActors() for buffs with a class
 * of their own, and changesCore() and changesRun() for buffs that only shift the arguments of a
 * core or of a block of run parameters. addBuffKinds() passes the whole table to the factory in
 * one call. Nothing is created at that point; the entries hold only functions that make a buff
 * later.
 */
#include "skills/buff_kinds.h"

#include <concepts>

#include "entities/buffs/base_core_buff.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/buff_factory.h"
#include "framework/tables/rows/buff_type.h"
#include "skills/buffs/change_buffs.h"
#include "skills/buffs/life_buffs.h"
#include "skills/buffs/paralysis_buff.h"
#include "skills/buffs/slot_changes.h"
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
  // allocate_shared puts the object and its reference counts into one block, which is freed only
  // when the last weak pointer is gone. That is why a core, which may be watched for longer, comes
  // from the ordinary heap. All other buffs made here must be released before the factory's memory
  // is destroyed, and BuffFactory::Instance() must exist when they are made.
  if constexpr (std::derived_from<Buff, BaseCoreBuff>)
    return std::make_shared<Buff>();
  else
    return std::allocate_shared<Buff>(std::pmr::polymorphic_allocator<>(&BuffFactory::Instance().memory));
}

// The class names the struct of its arguments `Arguments`, if it has any.
template <class Buff>
BuffKind forAll() {
  // Buff needs a default constructor, because make() passes no arguments. A class without a nested
  // `Arguments` type still compiles: the requires test then leaves kind.arguments at its default.
  BuffKind kind{.make = make<Buff>};
  if constexpr (requires { typename Buff::Arguments; })
    kind.arguments = &engine::recordType<typename Buff::Arguments>;
  return kind;
}

template <class Buff>
BuffKind forActors() {
  // Differs from forAll() only in the flag. AttributeChangeBuff and LifeRegenbuff, for example,
  // cast their Subject to BaseActor without a check, so a class that does this belongs here and
  // not in forAll().
  BuffKind kind = forAll<Buff>();
  kind.isForActors = true;
  return kind;
}

template <class Core>
BuffKind changesCore(CoreBuffType core) {
  // Core supplies only the type whose arguments can be changed, while `core` tells the buff at run
  // time which core to change. The compiler doesn't compare the two, so a mismatch would apply
  // slot numbers of one core to another. The lambda is needed because CoreBuffChangingBuff has no
  // default constructor and so can't go through make(). The values are positional: arguments,
  // make, isForActors.
  return {&engine::recordType<SlotChanges<typename Core::Arguments>>,
          [core] { return std::make_shared<CoreBuffChangingBuff>(core); }, true};
}

template <class Slots>
BuffKind changesRun(MiscType block) {
  // As in changesCore(), Slots and `block` must describe the same parameters. The third value is
  // omitted, so isForActors keeps its default: MiscChangeBuff changes the run's parameters and
  // doesn't use its Subject.
  return {&engine::recordType<SlotChanges<Slots>>, [block] { return std::make_shared<MiscChangeBuff>(block); }};
}

}  // namespace

// Inside this function the enumerators hide classes of the same name. Such a class therefore needs
// game:: in front, as in forActors<game::FireCore>(), while FallingStarsCore, whose enumerator is
// FStarCore, does not.
void addBuffKinds(BuffFactory& factory) {
  using enum ResBuffType;
  // Each core in this table has a matching entry made by changesCore(), such as FireCore and
  // FireChange, so a new core that cards should modify needs two entries. Statuses such as Burn
  // and Toxic are not changed through a core: BurnChange and ToxicChange alter the run's
  // parameters through changesRun().
  factory.add({
      {Counter, forAll<BaseBuff>()},
      {Wound, forAll<BaseBuff>()},  // The wounded actor takes more damage from hits.

      {BuffIntervalTrigger, forAll<IntervalTriggerBuff>()},
      {BuffStackTrigger, forAll<StackTriggerBuff>()},
      {BuffEndTrigger, forAll<EndTriggerBuff>()},
      {SubjectEndTrigger, forAll<SubjectEndTriggerBuff>()},
      {ResBuffType::RecycleBuff, forAll<game::RecycleBuff>()},

      {ResBuffType::ThunderCore, forActors<game::ThunderCore>()},
      {ResBuffType::EarthCore, forActors<game::EarthCore>()},
      {ResBuffType::EarthQuakeDebuff, forActors<game::EarthQuakeDebuff>()},
      {ResBuffType::FlowerCore, forActors<game::FlowerCore>()},
      {HauntCore, forActors<HauntArrowCore>()},
      {ResBuffType::PoisonCore, forActors<game::PoisonCore>()},
      {PoisonHurt, forAll<PoisonHurtBuff>()},
      {PZoneCore, forActors<PoisonZoneCore>()},
      {PoisonFog, forAll<PoisonFogBuff>()},

      {AttributeChange, forActors<AttributeChangeBuff>()},
      {ActionChange, forActors<ActionChangeBuff>()},
      {Paralyse, forActors<ParalysisBuff>()},
      {Lifesteal, forActors<Lifestealbuff>()},
      {Liferegen, forActors<LifeRegenbuff>()},

      {ResBuffType::FireCore, forActors<game::FireCore>()},
      {FStarCore, forActors<FallingStarsCore>()},
      {TFieldCore, forActors<ThunderFieldCore>()},
      {ThunderAttraction, forAll<ThunderAttractionBuff>()},
      {ESpikeCore, forActors<EarthSpikeCore>()},
      {ResBuffType::FrenzyCore, forActors<game::FrenzyCore>()},
      {ResBuffType::SwordBlast, forActors<game::SwordBlast>()},
      {ResBuffType::SwordBlastDash, forActors<game::SwordBlastDash>()},
      {ShieldNut, forActors<ShieldNutCore>()},
      {ResBuffType::ShieldNutAttack, forActors<game::ShieldNutAttack>()},

      {FireChange, changesCore<game::FireCore>(CoreBuffType::Fire)},
      {ThunderChange, changesCore<game::ThunderCore>(CoreBuffType::Thunder)},
      {EarthChange, changesCore<game::EarthCore>(CoreBuffType::Earth)},
      {PoisonChange, changesCore<game::PoisonCore>(CoreBuffType::Poison)},
      {SwordBlastChange, changesCore<game::SwordBlast>(CoreBuffType::Sword)},
      {ShieldNutChange, changesCore<ShieldNutCore>(CoreBuffType::ShieldNut)},
      {SwordBlastDashChange, changesCore<game::SwordBlastDash>(CoreBuffType::SwordDash)},
      {ShieldNutAttackChange, changesCore<game::ShieldNutAttack>(CoreBuffType::ShieldNutAttack)},
      {FStarChange, changesCore<FallingStarsCore>(CoreBuffType::FallingStars)},
      {TFieldChange, changesCore<ThunderFieldCore>(CoreBuffType::ThunderField)},
      {ESpikeChange, changesCore<EarthSpikeCore>(CoreBuffType::EarthSpike)},
      {FlowerChange, changesCore<game::FlowerCore>(CoreBuffType::Flower)},
      {HauntChange, changesCore<HauntArrowCore>(CoreBuffType::HauntArrow)},
      {PZoneChange, changesCore<PoisonZoneCore>(CoreBuffType::PoisonZone)},
      {FrenzyChange, changesCore<game::FrenzyCore>(CoreBuffType::Frenzy)},

      {Burn, forActors<BurnBuff>()},
      {Electrification, forActors<ElectrificationBuff>()},
      {Heavy, forActors<HeavyBuff>()},
      {Parasitic, forActors<ParasiticBuff>()},
      {Toxic, forActors<ToxicBuff>()},
      {Deflagration, forActors<DeflagrationBuff>()},
      {Superconduction, forActors<SuperconductionBuff>()},
      {Stone, forActors<StoneBuff>()},
      {Growth, forAll<GrowthBuff>()},
      {Thorn, forActors<ThornBuff>()},
      {PoisonSpirit, forActors<PoisonSpiritBuff>()},
      {PSReduce, forActors<PSReduceBuff>()},

      {ElectrificationChange, changesRun<ElectrificationSlots>(MiscType::Electrification)},
      {BurnChange, changesRun<BurnSlots>(MiscType::Burn)},
      {HeavyChange, changesRun<HeavySlots>(MiscType::Heavy)},
      {ParasiticChange, changesRun<ParasiticSlots>(MiscType::Parasitic)},
      {ToxicChange, changesRun<ToxicSlots>(MiscType::Toxic)},
      {CommonMiscChange, changesRun<CommonSlots>(MiscType::Common)},
      {WeaponMiscChange, changesRun<WeaponSlots>(MiscType::Weapon)},
  });
}

}  // namespace game
