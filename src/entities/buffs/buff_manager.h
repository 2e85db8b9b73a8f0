// Holds an entity's buffs: timed and permanent buffs, statuses, and the cores that the player collects. The entity
// owns it and updates it once per frame.
//
// A buff's callbacks may do anything, including ending buffs (itself too) and adding new ones. New buffs get their
// first update in the next frame, and OnDestroy() is called only once per buff.
#pragma once

#include <memory>
#include <span>
#include <vector>

#include "framework/tables/slot.h"

namespace game {

class BaseBuff;
class BaseCoreBuff;
class BaseEntity;
class OwnerListener;
struct CacheSourceData;
struct ResBuff;
enum class ResBuffType;
struct SkillEffectExpansionStruct;

enum class CoreBuffType {
  None = 0,
  Thunder = 1,
  Fire = 2,
  Water = 3,
  Earth = 4,
  Poison = 5,
  ThunderField = 11,
  FallingStars = 12,
  HauntArrow = 13,
  EarthSpike = 14,
  PoisonZone = 15,
  Flower = 16,
  Frenzy = 19,
  Sword = 101,
  ShieldNut = 102,
  SwordDash = 111,
  ShieldNutAttack = 112,
};

class BuffManager {
 public:
  explicit BuffManager(BaseEntity& subject) : subject_(subject) {}

  // Stops at the first id without a row. `goneSource` stands in for the creator of a summon once it is gone.
  void InitBuffs(std::span<const int> buffIDs, const CacheSourceData* goneSource = nullptr);
  void Update();
  void Clear();       // call when the entity dies: calls OnClear() on every buff and keeps them all
  void Reset();       // call when the entity returns to its pool: drops all buffs without callbacks
  void endAttacks();  // ends what they have in flight; call after removing all of the entity's visual effects

  // Returns the new buff, or the existing one with one more stack. Returns null if the buff can't be created or
  // has already ended. `goneSource` stands in for a source that no longer exists.
  BaseBuff* AddBuff(BaseEntity* source, const ResBuff& res, const CacheSourceData* goneSource = nullptr);
  // Removes `number` buffs, newest first. A `number` of 0 removes all that match.
  void RemoveBuff(int buffId, int number);
  void RemoveBuffByTag(int tag, int number);
  void removeBuffByUid(int uid);
  void RemoveBuffStack(int buffId, int stacks);  // affects every buff with that id

  BaseBuff* FindBuff(int buffId) const;  // returns the oldest match
  std::vector<int> GetBuffsIds() const;  // newest first
  // Oldest first. During a buff's callback, this may include buffs that have ended.
  std::span<const std::shared_ptr<BaseBuff>> buffs() const { return buffs_; }
  int GetWoundStack() const;
  bool isParasitized() const;

  // --- cores; a core that has ended still counts until Reset() ---
  std::span<const std::shared_ptr<BaseCoreBuff>> CoreBuffs() const { return cores_; }
  BaseCoreBuff* GetCoreBuff(CoreBuffType type) const;
  bool hasCoreBuff(CoreBuffType type) const { return GetCoreBuff(type) != nullptr; }
  // The index is that of the skill buttons, so it skips BaseAppended cores. Store the result only as a weak
  // pointer.
  std::shared_ptr<BaseCoreBuff> GetCoreBuffByIndex(int index) const;
  void ApplyCoreBuffChange(CoreBuffType type, int source, Slot slot, float value);
  void UnapplyCoreBuffChange(CoreBuffType type, int source, Slot slot);
  bool isOnHuge() const;              // the earth core has made the entity a giant
  int projectSwordBlastNums() const;  // the number of blades that an attack fires with the sword core

  // --- the owner's actions, forwarded to every buff that is an OwnerListener ---
  void OnNormalAttack(int number);
  void OnSpecialAttack();
  void OnRollingAction();
  void OnNormalAttackEnd(int number);
  void OnSpecialAttackEnd();
  void OnRollingActionEnd();
  void OnKillingActor(BaseEntity& actor);
  void OnNormalAttackHit(int number, BaseEntity* target, const SkillEffectExpansionStruct& ext);
  void OnSpecialAttackHit(BaseEntity* target, const SkillEffectExpansionStruct& ext);
  void OnRollingActionHit(BaseEntity* target, const SkillEffectExpansionStruct& ext);
  void OnFlyingObjectDeath();
  void OnFlyingObjectHit(BaseEntity* target, const SkillEffectExpansionStruct& ext);

 private:
  class Walk;

  static void end(BaseBuff& buff);
  template <class Matches>
  void removeNewest(int number, Matches matches);
  void addCore(const std::shared_ptr<BaseCoreBuff>& core);
  const BaseBuff* firstOf(ResBuffType type) const;
  template <class... Parameters, class... Args>
  void notify(void (OwnerListener::*hook)(Parameters...), Args... args);

  BaseEntity& subject_;
  std::vector<std::shared_ptr<BaseBuff>> buffs_;      // in insertion order
  std::vector<std::shared_ptr<BaseCoreBuff>> cores_;  // in insertion order
  struct Listener {
    std::shared_ptr<BaseBuff> buff;
    OwnerListener* listener;
    bool isCore;
  };
  std::vector<Listener> listeners_;  // in insertion order
  int walks_ = 0;                    // running iterations; they keep ended buffs in the list
};

}  // namespace game
