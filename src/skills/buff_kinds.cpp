#include "skills/buff_kinds.h"

#include "entities/buffs/buff_factory.h"
#include "skills/buffs/change_buffs.h"
#include "skills/buffs/life_buffs.h"
#include "skills/buffs/paralysis_buff.h"
#include "skills/buffs/trigger_buffs.h"

namespace game {
namespace {

template <class Buff>
std::shared_ptr<BaseBuff> make() {
  return std::make_shared<Buff>();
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

      {AttributeChange, {"iiin", make<AttributeChangeBuff>, isForActors}},
      {ActionChange, {"iii", make<ActionChangeBuff>, isForActors}},
      {Paralyse, {"", make<ParalysisBuff>, isForActors}},
      {Lifesteal, {"", make<Lifestealbuff>, isForActors}},
      {Liferegen, {"", make<LifeRegenbuff>, isForActors}},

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
