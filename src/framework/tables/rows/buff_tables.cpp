#include "framework/tables/rows/buff_tables.h"

#include "framework/tables/columns.h"
#include "framework/tables/sparse_names.h"

namespace engine {
template <>
struct EnumNames<game::ResBuffTagType> {
  using enum game::ResBuffTagType;
  static constexpr auto names = game::sparseNames<Mechanics>(
      {{None, "None"}, {Buff, "Buff"}, {Debuff, "Debuff"}, {Passive, "Passive"}, {Mechanics, "Mechanics"}});
};
template <>
struct EnumNames<game::ResBuffStackType> {
  static constexpr std::string_view names[] = {"None", "RefreshTime", "AddLifeTime"};
};
// clang-format off
template <>
struct EnumNames<game::ResBuffType> {
  using enum game::ResBuffType;
  static constexpr auto names = game::sparseNames<WeaponMiscChange>({
      {None, "None"}, {Counter, "Counter"}, {BuffIntervalTrigger, "BuffIntervalTrigger"},
      {BuffStackTrigger, "BuffStackTrigger"}, {BuffEndTrigger, "BuffEndTrigger"},
      {SubjectEndTrigger, "SubjectEndTrigger"}, {AttributeChange, "AttributeChange"},
      {ActionChange, "ActionChange"}, {Paralyse, "Paralyse"}, {EventPipeline, "EventPipeline"},
      {FireCore, "FireCore"}, {FireChange, "FireChange"}, {ThunderCore, "ThunderCore"},
      {ThunderChange, "ThunderChange"}, {WaterCore, "WaterCore"}, {WaterChange, "WaterChange"},
      {EarthCore, "EarthCore"}, {EarthChange, "EarthChange"}, {PoisonCore, "PoisonCore"},
      {PoisonChange, "PoisonChange"}, {SwordBlast, "SwordBlast"}, {SwordBlastChange, "SwordBlastChange"},
      {ShieldNut, "ShieldNut"}, {ShieldNutChange, "ShieldNutChange"}, {SwordBlastDash, "SwordBlastDash"},
      {SwordBlastDashChange, "SwordBlastDashChange"}, {ShieldNutAttack, "ShieldNutAttack"},
      {ShieldNutAttackChange, "ShieldNutAttackChange"}, {PoisonFog, "PoisonFog"}, {PoisonHurt, "PoisonHurt"},
      {EarthQuakeDebuff, "EarthQuakeDebuff"}, {Wound, "Wound"}, {Electrification, "Electrification"},
      {ElectrificationChange, "ElectrificationChange"}, {Burn, "Burn"}, {BurnChange, "BurnChange"},
      {Heavy, "Heavy"}, {HeavyChange, "HeavyChange"}, {Parasitic, "Parasitic"},
      {ParasiticChange, "ParasiticChange"}, {Toxic, "Toxic"}, {ToxicChange, "ToxicChange"},
      {Deflagration, "Deflagration"}, {Superconduction, "Superconduction"}, {Stone, "Stone"},
      {Growth, "Growth"}, {PoisonSpirit, "PoisonSpirit"}, {Thorn, "Thorn"}, {PSReduce, "PSReduce"},
      {FStarCore, "FStarCore"}, {FStarChange, "FStarChange"}, {TFieldCore, "TFieldCore"},
      {TFieldChange, "TFieldChange"}, {ESpikeCore, "ESpikeCore"}, {ESpikeChange, "ESpikeChange"},
      {FlowerCore, "FlowerCore"}, {FlowerChange, "FlowerChange"}, {HauntCore, "HauntCore"},
      {HauntChange, "HauntChange"}, {PZoneCore, "PZoneCore"}, {PZoneChange, "PZoneChange"},
      {FrenzyCore, "FrenzyCore"}, {FrenzyChange, "FrenzyChange"}, {ThunderAttraction, "ThunderAttraction"},
      {Lifesteal, "Lifesteal"}, {RecycleBuff, "RecycleBuff"}, {Liferegen, "Liferegen"},
      {CommonMiscChange, "CommonMiscChange"}, {WeaponMiscChange, "WeaponMiscChange"}});
};
// clang-format on
template <>
struct EnumNames<game::ResElementType> {
  static constexpr std::string_view names[] = {"Physics", "Fire", "Thunder", "Wood", "Earth", "Poison"};
};
template <>
struct EnumNames<game::ResAmplificationType> {
  static constexpr std::string_view names[] = {"None",
                                               "FireEnhance",
                                               "ThunderEnhance",
                                               "WoodEnhance",
                                               "EarthEnhance",
                                               "PoisonEnhance",
                                               "BurnDamge",
                                               "DeflagrationDamge",
                                               "ElectrificationEnhance",
                                               "SuperconductionDamage",
                                               "ParasiticHealth",
                                               "ThornDamage",
                                               "HeavySlow",
                                               "StoneDamage",
                                               "ToxicDamage",
                                               "PoisonSpiritDamge"};
};
}  // namespace engine

namespace game {

const engine::Fields& ResBuff::fields() {
  using R = ResBuff;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"name", &R::name, "the author's name for it"},
      {"tag", &R::tag, "by which others can remove it"},
      {"type", &R::type, "what it does"},
      {"args", &R::args, "how it does that; what each entry means depends on the type"},
      {"lifetime", &R::lifetime, "seconds; -1: without end"},
      {"stackable", &R::stackable, "a second one adds to the first"},
      {"stackType", &R::stackType, "what that does to the time left"},
      {"maxLifetime", &R::maxLifetime, "the most time that can add up, in seconds"},
      {"maxStacks", &R::maxStacks, "the most that can add up", {.min = 1}},
      {"effectByStacks", &R::effectByStacks, "its effects run once for each that added up"},
      {"display", &R::display, "shows its picture above the actor"},
      {"applyVFX", &R::applyVFX, "effects when it begins", column::effect},
      {"permanentVFX", &R::permanentVFX, "effects while it lasts", column::effect},
      {"endVFX", &R::endVFX, "effects when it ends", column::effect},
      {"triggerVFX", &R::triggerVFX, "effects each time it acts", column::effect},
      {"iconPath", &R::iconPath, "its picture", {.refersTo = "picture:Slot/Buff/"}},
  });
  return list;
}

const engine::Fields& ResETransformInit::fields() {
  using R = ResETransformInit;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "the key: 1 burn, 2 heavy, 3 electrification, 4 toxic, 5 parasitic", column::key},
      {"Param1", &R::Param1, "number 1 of the status"},
      {"Param2", &R::Param2, "number 2 of the status"},
      {"Param3", &R::Param3, "number 3 of the status"},
      {"Param4", &R::Param4, "number 4 of the status"},
      {"Param5", &R::Param5, "number 5 of the status"},
      {"Param6", &R::Param6, "number 6 of the status"},
      {"Param7", &R::Param7, "number 7 of the status"},
      {"Param8", &R::Param8, "number 8 of the status"},
      {"Param9", &R::Param9, "number 9 of the status"},
      {"Param10", &R::Param10, "number 10 of the status"},
  });
  return list;
}

const engine::Fields& ResElementAmplification::fields() {
  using R = ResElementAmplification;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "the key: the element's number", column::key},
      {"elementType", &R::elementType, "the element"},
      {"effect1_1", &R::effect1_1, "what core 1 brings"},
      {"value1_1", &R::value1_1, "how much of it"},
      {"effect1_2", &R::effect1_2, "what core 1 brings"},
      {"value1_2", &R::value1_2, "how much of it"},
      {"effect1_3", &R::effect1_3, "what core 1 brings"},
      {"value1_3", &R::value1_3, "how much of it"},
      {"effect2_1", &R::effect2_1, "what core 2 brings"},
      {"value2_1", &R::value2_1, "how much of it"},
      {"effect2_2", &R::effect2_2, "what core 2 brings"},
      {"value2_2", &R::value2_2, "how much of it"},
      {"effect2_3", &R::effect2_3, "what core 2 brings"},
      {"value2_3", &R::value2_3, "how much of it"},
      {"effect3_1", &R::effect3_1, "what core 3 brings"},
      {"value3_1", &R::value3_1, "how much of it"},
      {"effect3_2", &R::effect3_2, "what core 3 brings"},
      {"value3_2", &R::value3_2, "how much of it"},
      {"effect3_3", &R::effect3_3, "what core 3 brings"},
      {"value3_3", &R::value3_3, "how much of it"},
      {"effect4_1", &R::effect4_1, "what core 4 brings"},
      {"value4_1", &R::value4_1, "how much of it"},
      {"effect4_2", &R::effect4_2, "what core 4 brings"},
      {"value4_2", &R::value4_2, "how much of it"},
      {"effect4_3", &R::effect4_3, "what core 4 brings"},
      {"value4_3", &R::value4_3, "how much of it"},
  });
  return list;
}

std::array<ResElementAmplification::Bonus, 3> ResElementAmplification::bonuses(int cores) const {
  switch (cores) {
    case 1:
      return {{{effect1_1, value1_1}, {effect1_2, value1_2}, {effect1_3, value1_3}}};
    case 2:
      return {{{effect2_1, value2_1}, {effect2_2, value2_2}, {effect2_3, value2_3}}};
    case 3:
      return {{{effect3_1, value3_1}, {effect3_2, value3_2}, {effect3_3, value3_3}}};
    case 4:
      return {{{effect4_1, value4_1}, {effect4_2, value4_2}, {effect4_3, value4_3}}};
    default:
      return {};
  }
}

}  // namespace game
