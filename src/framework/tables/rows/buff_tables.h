// The tables of buffs, and of the initial values and bonuses of the five elements.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "framework/tables/row_arguments.h"
#include "framework/tables/rows/buff_tag_type.h"
#include "framework/tables/table.h"

namespace game {

enum class ResBuffStackType { None = 0, RefreshTime = 1, AddLifeTime = 2 };

enum class ResBuffType;  // see buff_type.h

struct ResBuff {
  static constexpr std::string_view table = "ResBuff";
  static const engine::Fields& fields();

  int id = 0;
  std::string name;
  ResBuffTagType tag = ResBuffTagType::None;
  ResBuffType type{};
  RowArguments args;
  float lifetime = -1;
  bool stackable = false;
  ResBuffStackType stackType = ResBuffStackType::None;
  float maxLifetime = 0;
  int maxStacks = 1;
  bool effectByStacks = false, display = false;
  std::vector<std::string> applyVFX, permanentVFX, endVFX, triggerVFX;
  std::string iconPath;
};
using ResBuffSO = Table<ResBuff, &ResBuff::id>;

// The initial parameters of an element's status effect: 1 burn, 2 heavy, 3 electrification, 4 toxic, 5 parasitic.
struct ResETransformInit {
  static constexpr std::string_view table = "ResETransformInit";
  static const engine::Fields& fields();

  int index = 0;
  float Param1 = 0, Param2 = 0, Param3 = 0, Param4 = 0, Param5 = 0;
  float Param6 = 0, Param7 = 0, Param8 = 0, Param9 = 0, Param10 = 0;

  std::array<float, 10> params() const {
    return {Param1, Param2, Param3, Param4, Param5, Param6, Param7, Param8, Param9, Param10};
  }
};
using ResETransformInitSO = Table<ResETransformInit, &ResETransformInit::index>;

enum class ResElementType { Physics = 0, Fire = 1, Thunder = 2, Wood = 3, Earth = 4, Poison = 5 };
enum class ResAmplificationType {
  None = 0,
  FireEnhance = 1,
  ThunderEnhance = 2,
  WoodEnhance = 3,
  EarthEnhance = 4,
  PoisonEnhance = 5,
  BurnDamge = 6,
  DeflagrationDamge = 7,
  ElectrificationEnhance = 8,
  SuperconductionDamage = 9,
  ParasiticHealth = 10,
  ThornDamage = 11,
  HeavySlow = 12,
  StoneDamage = 13,
  ToxicDamage = 14,
  PoisonSpiritDamge = 15,
};

// What the player gains with the first, second, third and fourth core of an element.
struct ResElementAmplification {
  static constexpr std::string_view table = "ResElementAmplification";
  static const engine::Fields& fields();

  struct Bonus {
    ResAmplificationType effect;
    float value;
  };
  // `cores` ranges from 1 to 4.
  std::array<Bonus, 3> bonuses(int cores) const;

  int index = 0;
  ResElementType elementType = ResElementType::Physics;
  ResAmplificationType effect1_1{}, effect1_2{}, effect1_3{};
  ResAmplificationType effect2_1{}, effect2_2{}, effect2_3{};
  ResAmplificationType effect3_1{}, effect3_2{}, effect3_3{};
  ResAmplificationType effect4_1{}, effect4_2{}, effect4_3{};
  float value1_1 = 0, value1_2 = 0, value1_3 = 0;
  float value2_1 = 0, value2_2 = 0, value2_3 = 0;
  float value3_1 = 0, value3_2 = 0, value3_3 = 0;
  float value4_1 = 0, value4_2 = 0, value4_3 = 0;
};
using ResElementAmplificationSO = Table<ResElementAmplification, &ResElementAmplification::index>;

}  // namespace game
