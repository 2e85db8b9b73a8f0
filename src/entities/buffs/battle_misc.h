// The numbers of a run that cards and buffs may change: one block for what all skills share, one for the weapons,
// one for each status of the elements. A block has numbered slots. Each has a base value, which stands for the
// whole run, and changes, each with its source. Belongs to the running game; a run's start puts all of it back.
#pragma once

#include <array>
#include <span>
#include <vector>

#include "entities/to_int.h"

namespace game {

class BaseMisc {
 public:
  static constexpr int maxSlots = 14;

  // 0 and without a change beyond its slots; a change there is an error line.
  float GetArgValue(int index) const { return index >= 0 && index < slots_ ? values_[index] : 0; }
  void ApplyArgumentsChange(int source, int index, float change);
  void RemoveArgumentsChange(int source, int index);  // the newest of that source, if any

 protected:
  friend class BattleMisc;
  explicit BaseMisc(int slots) : slots_(slots) {}
  int whole(int index) const { return truncated(GetArgValue(index)); }

 private:
  struct MiscBuffChangeStruct {
    int source;
    int index;
    float change;
  };
  void reset();
  void setBase(int index, float value) { base_[index] = values_[index] = value; }
  void setBases(std::span<const float> values);
  void work(int index);

  const int slots_;
  std::array<float, maxSlots> base_{};
  std::array<float, maxSlots> values_{};
  std::vector<MiscBuffChangeStruct> changes_;
};

struct WeaponMisc : BaseMisc {
  WeaponMisc() : BaseMisc(4) {}
};

// Mostly percents that skills add to their own numbers.
struct CommonMisc : BaseMisc {
  CommonMisc() : BaseMisc(14) {}
  int Debuff() const { return whole(0); }
  int Duration() const { return whole(1); }
  int ExtraNum() const { return whole(2); }
  int CoolDown() const { return whole(3); }
  int Distance() const { return whole(4); }
  int Speed() const { return whole(5); }
  int Size() const { return whole(6); }
  int Damage() const { return whole(7); }
  int Lifesteal() const { return whole(8); }
  float RecycleRadius() const { return GetArgValue(9); }
  float ElementGenerate() const { return GetArgValue(10); }
  int Duplicate() const { return whole(11); }
  int RegenHP() const { return whole(12); }
  int RegenHPInterval() const { return whole(13); }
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
  int MoveSlow() const { return whole(1); }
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
  int ExStackNeed() const { return whole(7); }
};

struct ParasiticMisc : BaseMisc {
  ParasiticMisc() : BaseMisc(8) {}
  float Duration() const { return GetArgValue(0); }
  int ParasticHeathRegen() const { return whole(1); }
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
  int MaxStack() const { return whole(2); }
  float Damage() const { return GetArgValue(3); }
  bool Crit() const { return GetArgValue(4) > 0; }
  float ExDamage() const { return GetArgValue(5); }
  float ExNumber() const { return GetArgValue(6); }
  float ExDRValue() const { return GetArgValue(7); }
  float ExDRDuration() const { return GetArgValue(8); }
  int ExToxicStack() const { return whole(9); }
};

enum class MiscType { Weapon, Electrification, Common, Heavy, Burn, Parasitic, Toxic };

class BattleMisc {
 public:
  void Reset();  // at a run's start, with all tables loaded

  WeaponMisc Weapon;
  game::Electrification Electrification;
  CommonMisc Common;
  HeavyMisc Heavy;
  BurnMisc Burn;
  ParasiticMisc Parasitic;
  game::Toxic Toxic;

  BaseMisc* block(
      MiscType type);  // cards name it by number: none, with an error line, when there is no such block
};

}  // namespace game
