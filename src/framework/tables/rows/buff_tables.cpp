#include "framework/tables/rows/buff_tables.h"

#include "engine/data/fields.h"
#include "framework/tables/columns.h"
#include "framework/tables/rows/buff_type.h"

namespace engine {
template <>
struct EnumNames<game::ResBuffStackType> {
  static constexpr std::string_view names[] = {"None", "RefreshTime", "AddLifeTime"};
};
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
      {"name", &R::name, "a label for authors"},
      {"tag", &R::tag, "the category that RemoveBuffByTag matches"},
      {"type", &R::type, "what the buff does"},
      {"args", &R::args, "depend on the type: see Buffs"},
      {"lifetime", &R::lifetime, "seconds; -1: unlimited"},
      {"stackable", &R::stackable, "applying it again adds a stack"},
      {"stackType", &R::stackType, "how a new stack changes the remaining time"},
      {"maxLifetime", &R::maxLifetime, "the cap on the accumulated time, in seconds"},
      {"maxStacks", &R::maxStacks, "the maximum number of stacks", {.min = 1}},
      {"effectByStacks", &R::effectByStacks, "its effects run once per stack"},
      {"display", &R::display, "shows its icon above the actor"},
      {"applyVFX", &R::applyVFX, "visual effects when it is applied", column::effect},
      {"permanentVFX", &R::permanentVFX, "visual effects while it lasts", column::effect},
      {"endVFX", &R::endVFX, "visual effects when it ends", column::effect},
      {"triggerVFX", &R::triggerVFX, "visual effects each time it triggers", column::effect},
      {"iconPath", &R::iconPath, "a sprite in Slot/Buff/, or for a core in Slot/Skill/Icon/"},
  });
  return list;
}

const engine::Fields& ResETransformInit::fields() {
  using R = ResETransformInit;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "the key: 1 burn, 2 heavy, 3 electrification, 4 toxic, 5 parasitic", column::key},
      {"Param1", &R::Param1, "the status effect's duration, in seconds"},
      {"Param2", &R::Param2, "depends on the status effect; see the row's comment"},
      {"Param3", &R::Param3, "depends on the status effect; see the row's comment"},
      {"Param4", &R::Param4, "depends on the status effect; see the row's comment"},
      {"Param5", &R::Param5, "depends on the status effect; see the row's comment"},
      {"Param6", &R::Param6, "depends on the status effect; see the row's comment"},
      {"Param7", &R::Param7, "depends on the status effect; see the row's comment"},
      {"Param8", &R::Param8, "depends on the status effect; see the row's comment"},
      {"Param9", &R::Param9, "depends on the status effect; see the row's comment"},
      {"Param10", &R::Param10, "depends on the status effect; see the row's comment"},
  });
  return list;
}

const engine::Fields& ResElementAmplification::fields() {
  using R = ResElementAmplification;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "the key: the element's number", column::key},
      {"elementType", &R::elementType, "unused"},
      {"effect1_1", &R::effect1_1, "a bonus granted by core 1"},
      {"value1_1", &R::value1_1, "the amount of that bonus"},
      {"effect1_2", &R::effect1_2, "a bonus granted by core 1"},
      {"value1_2", &R::value1_2, "the amount of that bonus"},
      {"effect1_3", &R::effect1_3, "a bonus granted by core 1"},
      {"value1_3", &R::value1_3, "the amount of that bonus"},
      {"effect2_1", &R::effect2_1, "a bonus granted by core 2"},
      {"value2_1", &R::value2_1, "the amount of that bonus"},
      {"effect2_2", &R::effect2_2, "a bonus granted by core 2"},
      {"value2_2", &R::value2_2, "the amount of that bonus"},
      {"effect2_3", &R::effect2_3, "a bonus granted by core 2"},
      {"value2_3", &R::value2_3, "the amount of that bonus"},
      {"effect3_1", &R::effect3_1, "a bonus granted by core 3"},
      {"value3_1", &R::value3_1, "the amount of that bonus"},
      {"effect3_2", &R::effect3_2, "a bonus granted by core 3"},
      {"value3_2", &R::value3_2, "the amount of that bonus"},
      {"effect3_3", &R::effect3_3, "a bonus granted by core 3"},
      {"value3_3", &R::value3_3, "the amount of that bonus"},
      {"effect4_1", &R::effect4_1, "a bonus granted by core 4"},
      {"value4_1", &R::value4_1, "the amount of that bonus"},
      {"effect4_2", &R::effect4_2, "a bonus granted by core 4"},
      {"value4_2", &R::value4_2, "the amount of that bonus"},
      {"effect4_3", &R::effect4_3, "a bonus granted by core 4"},
      {"value4_3", &R::value4_3, "the amount of that bonus"},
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
