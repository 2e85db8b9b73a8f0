// The run-wide parameters that cards and buffs can modify: one block shared by all skills, one for weapons, and
// one for each elemental status. A block has numbered slots. Each slot has a base value, which is fixed for the
// run, and a list of changes by source. It is owned by the running game and reset when a run starts.
#pragma once

#include <array>
#include <span>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/data/fields_fwd.h"
#include "entities/to_int.h"
#include "framework/tables/slot.h"

namespace game {

// One block of numbered float slots. It keeps base values, the current values and the list of
// changes apart, so that a change can be taken back exactly. Outside code can read, apply and
// remove; only BattleMisc can reset a block or set its bases. Between calls, each value equals its
// base plus the changes listed for that slot.
class BaseMisc {
 public:
  // CommonSlots, the largest block, uses all 14.
  static constexpr int maxSlots = 14;

  // For a slot out of range, reading returns 0 and applying a change only logs an error.
  float GetArgValue(Slot slot) const { return slot >= 0 && slot < slots_ ? values_[slot] : 0; }
  void ApplyArgumentsChange(int source, Slot slot, float change);
  void RemoveArgumentsChange(int source, Slot slot);  // removes that source's newest change, if any

 protected:
  // BattleMisc::Reset() needs the private reset(), setBase() and setBases().
  friend class BattleMisc;
  explicit BaseMisc(int slots) : slots_(slots) {}
  // Only the result is made whole, while the sum keeps its fractions: two changes of 0.5 on a base
  // of 0 read as 1.
  int intValue(Slot slot) const { return truncated(GetArgValue(slot)); }

 private:
  // One applied change. Source and slot together select it for removal; equal pairs may occur more
  // than once.
  struct MiscBuffChangeStruct {
    int source;
    int slot;
    float change;
  };
  void reset();
  // Also overwrites the current value and ignores any changes, so call it only while the list is
  // empty, as after reset(). There is no range check.
  void setBase(Slot slot, float value) { base_[slot] = values_[slot] = value; }
  void setBases(std::span<const float> values);
  void recalculate(Slot slot);

  // How many of the maxSlots entries are in use; the rest stay 0 and can't be reached through
  // GetArgValue().
  const int slots_;
  std::array<float, maxSlots> base_{};
  // Kept up to date by recalculate(), so that reading a slot never walks the list.
  std::array<float, maxSlots> values_{};
  // In the order of application, which the search for the newest change relies on.
  std::vector<MiscBuffChangeStruct> changes_;
};

// --- the numbers of each block; an Ex value belongs to the status's reaction ---

struct WeaponSlots {
  // Serves as a list of names for the slots; the numbers themselves live in BaseMisc. Members must
  // all be float, since the slots are counted by size.
  float IgnoreWall = 0, AdditionalBlastLifeTime = 0, SwordBlastStackThunderEnchance = 0,
        ThunderElementCardEnhance = 0;
  static const engine::Fields& fields();
};
// Only RegenHPInterval has a default other than 0. Defaults don't reach the block by themselves:
// BattleMisc::Reset() copies this one explicitly, so another nonzero default would need its own
// line there.
struct CommonSlots {
  float Debuff = 0, Duration = 0, ExtraNum = 0, CoolDown = 0, Distance = 0, Speed = 0, Size = 0, Damage = 0,
        Lifesteal = 0, RecycleRadius = 0, ElementGenerate = 0, Duplicate = 0, RegenHP = 0, RegenHPInterval = 5;
  static const engine::Fields& fields();
};
// The bases come from row 3, whose parameters fill the slots by number.
struct ElectrificationSlots {
  float Duration = 0, ThunderReduceFlat = 0, ThunderReduceRatio = 0, ExDamage = 0;
  static const engine::Fields& fields();
};
// Ten slots with bases from row 2.
struct HeavySlots {
  float Duration = 0, MoveSlow = 0, ExDuration = 0, ExStoneDuration = 0, ExNormalStone = 0, ExEliteStone = 0,
        ExBossStone = 0, ExDamageReduce = 0, ExStoneInterval = 0, ExDamage = 0;
  static const engine::Fields& fields();
};
// Eight slots with bases from row 1.
struct BurnSlots {
  float Duration = 0, Interval = 0, Damage = 0, ExDuration = 0, ExInterval = 0, ExDamage = 0, ExSize = 0,
        ExStackNeed = 0;
  static const engine::Fields& fields();
};
// Eight slots with bases from row 5.
struct ParasiticSlots {
  float Duration = 0, ParasticHeathRegen = 0, ExSize = 0, ExInterval = 0, ExDamage = 0, ExDuration = 0,
        ExMoveSlow = 0, ExMoveSlowDuration = 0;
  static const engine::Fields& fields();
};
// Ten slots with bases from row 4.
struct ToxicSlots {
  float Duration = 0, Interval = 0, MaxStack = 0, Damage = 0, Crit = 0, ExDamage = 0, ExNumber = 0, ExDRValue = 0,
        ExDRDuration = 0, ExToxicStack = 0;
  static const engine::Fields& fields();
};

// --- the blocks ---

template <class Slots>
struct MiscBlock : BaseMisc {
  // 14 floats take 56 bytes, so a struct with a 15th fails to compile instead of writing past the
  // arrays.
  static_assert(sizeof(Slots) <= maxSlots * sizeof(float), "raise BaseMisc::maxSlots");
  // The slot count follows from the struct: WeaponSlots has 16 bytes, and 16 / 4 gives 4 slots. A
  // new member therefore needs no change here.
  MiscBlock() : BaseMisc(sizeof(Slots) / sizeof(float)) {}
};

// No table row feeds this block, so its bases are 0 and its values come from changes alone.
struct WeaponMisc : MiscBlock<WeaponSlots> {
  using S = WeaponSlots;
  // A flag stored as a number: it is set when the whole part is 1, so a sum of 2 reads as false.
  bool IgnoreWall() const { return intValue(&S::IgnoreWall) == 1; }
  float AdditionalBlastLifeTime() const { return GetArgValue(&S::AdditionalBlastLifeTime); }
  // Returns a float, but without the fraction, because it goes through intValue().
  float SwordBlastStackThunderEnchance() const {
    return static_cast<float>(intValue(&S::SwordBlastStackThunderEnchance));
  }
  float ThunderElementCardEnhance() const { return static_cast<float>(intValue(&S::ThunderElementCardEnhance)); }
};

// Getters that return int drop the fraction of the summed value. RecycleRadius() and
// ElementGenerate() keep it.
struct CommonMisc : MiscBlock<CommonSlots> {
  using S = CommonSlots;
  int Debuff() const { return intValue(&S::Debuff); }
  int Duration() const { return intValue(&S::Duration); }
  int ExtraNum() const { return intValue(&S::ExtraNum); }
  int CoolDown() const { return intValue(&S::CoolDown); }
  int Distance() const { return intValue(&S::Distance); }
  int Speed() const { return intValue(&S::Speed); }
  int Size() const { return intValue(&S::Size); }
  int Damage() const { return intValue(&S::Damage); }
  int Lifesteal() const { return intValue(&S::Lifesteal); }
  float RecycleRadius() const { return GetArgValue(&S::RecycleRadius); }
  float ElementGenerate() const { return GetArgValue(&S::ElementGenerate); }
  int Duplicate() const { return intValue(&S::Duplicate); }
  int RegenHP() const { return intValue(&S::RegenHP); }
  // In whole seconds: a base of 5 with a change of -0.5 is stored as 4.5 and read as 4.
  int RegenHPInterval() const { return intValue(&S::RegenHPInterval); }
};

// All four values keep their fractions.
struct Electrification : MiscBlock<ElectrificationSlots> {
  using S = ElectrificationSlots;
  float Duration() const { return GetArgValue(&S::Duration); }
  float ThunderReduceFlat() const { return GetArgValue(&S::ThunderReduceFlat); }
  float ThunderReduceRatio() const { return GetArgValue(&S::ThunderReduceRatio); }
  float ExDamage() const { return GetArgValue(&S::ExDamage); }
};

// MoveSlow() is the only whole number here; durations, percentages of Stone and damage factors
// keep their fractions.
struct HeavyMisc : MiscBlock<HeavySlots> {
  using S = HeavySlots;
  float Duration() const { return GetArgValue(&S::Duration); }
  int MoveSlow() const { return intValue(&S::MoveSlow); }
  float ExDuration() const { return GetArgValue(&S::ExDuration); }
  float ExStoneDuration() const { return GetArgValue(&S::ExStoneDuration); }
  float ExNormalStone() const { return GetArgValue(&S::ExNormalStone); }
  float ExEliteStone() const { return GetArgValue(&S::ExEliteStone); }
  float ExBossStone() const { return GetArgValue(&S::ExBossStone); }
  float ExDamageReduce() const { return GetArgValue(&S::ExDamageReduce); }
  float ExStoneInterval() const { return GetArgValue(&S::ExStoneInterval); }
  float ExDamage() const { return GetArgValue(&S::ExDamage); }
};

struct BurnMisc : MiscBlock<BurnSlots> {
  using S = BurnSlots;
  float Duration() const { return GetArgValue(&S::Duration); }
  float Interval() const { return GetArgValue(&S::Interval); }
  // Must stay a float: as a factor of the attack, 0.5 would become 0 as a whole number.
  float Damage() const { return GetArgValue(&S::Damage); }
  float ExDuration() const { return GetArgValue(&S::ExDuration); }
  float ExInterval() const { return GetArgValue(&S::ExInterval); }
  float ExDamage() const { return GetArgValue(&S::ExDamage); }
  float ExSize() const { return GetArgValue(&S::ExSize); }
  // A count of stacks, hence whole, unlike the rest of this block.
  int ExStackNeed() const { return intValue(&S::ExStackNeed); }
};

struct ParasiticMisc : MiscBlock<ParasiticSlots> {
  using S = ParasiticSlots;
  float Duration() const { return GetArgValue(&S::Duration); }
  // A whole percentage, so changes below one percent show only once they add up to a full one.
  int ParasticHeathRegen() const { return intValue(&S::ParasticHeathRegen); }
  float ExSize() const { return GetArgValue(&S::ExSize); }
  float ExInterval() const { return GetArgValue(&S::ExInterval); }
  float ExDamage() const { return GetArgValue(&S::ExDamage); }
  float ExDuration() const { return GetArgValue(&S::ExDuration); }
  float ExMoveSlow() const { return GetArgValue(&S::ExMoveSlow); }
  float ExMoveSlowDuration() const { return GetArgValue(&S::ExMoveSlowDuration); }
};

// Stack counts are read as whole numbers, but ExNumber() returns a float although it is a count,
// so the caller has to convert it.
struct Toxic : MiscBlock<ToxicSlots> {
  using S = ToxicSlots;
  float Duration() const { return GetArgValue(&S::Duration); }
  float Interval() const { return GetArgValue(&S::Interval); }
  int MaxStack() const { return intValue(&S::MaxStack); }
  float Damage() const { return GetArgValue(&S::Damage); }
  // Any positive value switches it on, even 0.5, which intValue() would not.
  bool Crit() const { return GetArgValue(&S::Crit) > 0; }
  float ExDamage() const { return GetArgValue(&S::ExDamage); }
  float ExNumber() const { return GetArgValue(&S::ExNumber); }
  float ExDRValue() const { return GetArgValue(&S::ExDRValue); }
  float ExDRDuration() const { return GetArgValue(&S::ExDRDuration); }
  int ExToxicStack() const { return intValue(&S::ExToxicStack); }
};

// The numbers are used by cards and as indices in BattleMisc::block(). Add a new block at the end,
// extend the array there, and raise the end of the loop in Reset(), which stops at Toxic.
enum class MiscType { Weapon, Electrification, Common, Heavy, Burn, Parasitic, Toxic };

// Until the first Reset() every slot reads 0, even RegenHPInterval. Code can use the named members
// directly or pick a block by its number through block(); both reach the same objects.
class BattleMisc {
 public:
  void Reset();                  // call when a run starts, after all tables are loaded
  engine::Callbacks<> wasReset;  // for those who remember the changes that they have applied

  WeaponMisc Weapon;
  // The game:: is needed because the member has the same name as its type; the same goes for Toxic
  // below.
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
