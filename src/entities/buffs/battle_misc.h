// The run-wide parameters that cards and buffs can modify: one block shared by all skills, one for weapons, and
// one for each elemental status. A block has numbered slots. Each slot has a base value, which is fixed for the
// run, and a list of changes by source. It is owned by the running game and reset when a run starts.
#pragma once

#include <array>
#include <span>
#include <vector>

#include "engine/core/callbacks.h"
#include "entities/to_int.h"

namespace game {

class BaseMisc {
 public:
  static constexpr int maxSlots = 14;

  // For an index out of range, reading returns 0 and applying a change only logs an error.
  float GetArgValue(int index) const { return index >= 0 && index < slots_ ? values_[index] : 0; }
  void ApplyArgumentsChange(int source, int index, float change);
  void RemoveArgumentsChange(int source, int index);  // removes that source's newest change, if any

 protected:
  friend class BattleMisc;
  explicit BaseMisc(int slots) : slots_(slots) {}
  int intValue(int index) const { return truncated(GetArgValue(index)); }

 private:
  struct MiscBuffChangeStruct {
    int source;
    int index;
    float change;
  };
  void reset();
  void setBase(int index, float value) { base_[index] = values_[index] = value; }
  void setBases(std::span<const float> values);
  void recalculate(int index);

  const int slots_;
  std::array<float, maxSlots> base_{};
  std::array<float, maxSlots> values_{};
  std::vector<MiscBuffChangeStruct> changes_;
};

struct WeaponMisc : BaseMisc {
  WeaponMisc() : BaseMisc(4) {}
  bool IgnoreWall() const { return intValue(0) == 1; }
  float AdditionalBlastLifeTime() const { return GetArgValue(1); }  // in seconds; no other slot has a reader
  float SwordBlastStackThunderEnchance() const { return static_cast<float>(intValue(2)); }
  float ThunderElementCardEnhance() const { return static_cast<float>(intValue(3)); }
};

// These are mostly percentages that skills add to their own values.
struct CommonMisc : BaseMisc {
  CommonMisc() : BaseMisc(14) {}
  int Debuff() const { return intValue(0); }
  int Duration() const { return intValue(1); }
  int ExtraNum() const { return intValue(2); }
  int CoolDown() const { return intValue(3); }
  int Distance() const { return intValue(4); }
  int Speed() const { return intValue(5); }
  int Size() const { return intValue(6); }
  int Damage() const { return intValue(7); }
  int Lifesteal() const { return intValue(8); }
  float RecycleRadius() const { return GetArgValue(9); }
  float ElementGenerate() const { return GetArgValue(10); }
  int Duplicate() const { return intValue(11); }
  int RegenHP() const { return intValue(12); }
  int RegenHPInterval() const { return intValue(13); }
};

struct Electrification : BaseMisc {
  Electrification() : BaseMisc(4) {}
  float Duration() const { return GetArgValue(0); }
  float ThunderReduceFlat() const { return GetArgValue(1); }
  float ThunderReduceRatio() const { return GetArgValue(2); }
  float ExDamage() const { return GetArgValue(3); }
};

struct HeavyMisc : BaseMisc {
  HeavyMisc() : BaseMisc(10) {}
  float Duration() const { return GetArgValue(0); }
  int MoveSlow() const { return intValue(1); }
  float ExDuration() const { return GetArgValue(2); }
  float ExStoneDuration() const { return GetArgValue(3); }
  float ExNormalStone() const { return GetArgValue(4); }
  float ExEliteStone() const { return GetArgValue(5); }
  float ExBossStone() const { return GetArgValue(6); }
  float ExDamageReduce() const { return GetArgValue(7); }
  float ExStoneInterval() const { return GetArgValue(8); }
  float ExDamage() const { return GetArgValue(9); }
};

struct BurnMisc : BaseMisc {
  BurnMisc() : BaseMisc(8) {}
  float Duration() const { return GetArgValue(0); }
  float Interval() const { return GetArgValue(1); }
  float Damage() const { return GetArgValue(2); }
  float ExDuration() const { return GetArgValue(3); }
  float ExInterval() const { return GetArgValue(4); }
  float ExDamage() const { return GetArgValue(5); }
  float ExSize() const { return GetArgValue(6); }
  int ExStackNeed() const { return intValue(7); }
};

struct ParasiticMisc : BaseMisc {
  ParasiticMisc() : BaseMisc(8) {}
  float Duration() const { return GetArgValue(0); }
  int ParasticHeathRegen() const { return intValue(1); }
  float ExSize() const { return GetArgValue(2); }
  float ExInterval() const { return GetArgValue(3); }
  float ExDamage() const { return GetArgValue(4); }
  float ExDuration() const { return GetArgValue(5); }
  float ExMoveSlow() const { return GetArgValue(6); }
  float ExMoveSlowDuration() const { return GetArgValue(7); }
};

struct Toxic : BaseMisc {
  Toxic() : BaseMisc(10) {}
  float Duration() const { return GetArgValue(0); }
  float Interval() const { return GetArgValue(1); }
  int MaxStack() const { return intValue(2); }
  float Damage() const { return GetArgValue(3); }
  bool Crit() const { return GetArgValue(4) > 0; }
  float ExDamage() const { return GetArgValue(5); }
  float ExNumber() const { return GetArgValue(6); }
  float ExDRValue() const { return GetArgValue(7); }
  float ExDRDuration() const { return GetArgValue(8); }
  int ExToxicStack() const { return intValue(9); }
};

enum class MiscType { Weapon, Electrification, Common, Heavy, Burn, Parasitic, Toxic };

class BattleMisc {
 public:
  void Reset();                  // call when a run starts, after all tables are loaded
  engine::Callbacks<> wasReset;  // for those who remember the changes that they have applied

  WeaponMisc Weapon;
  game::Electrification Electrification;
  CommonMisc Common;
  HeavyMisc Heavy;
  BurnMisc Burn;
  ParasiticMisc Parasitic;
  game::Toxic Toxic;

  // Cards refer to blocks by number. An invalid one logs an error and returns null.
  BaseMisc* block(MiscType type);
};

}  // namespace game
