// What sits on an entity for a while or for good: buffs, statuses, and the cores that the player collects. Ticked
// once a frame by its entity, which owns it.
//
// A buff may do anything when it acts, also end itself or others and bring new ones: those are first ticked in the
// next frame, and one that ends is told so once.
#pragma once

#include <memory>
#include <span>
#include <vector>

namespace game {

class BaseBuff;
class BaseCoreBuff;
class BaseEntity;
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

  void InitBuffs(std::span<const int> buffIDs);  // up to the first id without a row
  void Update();
  void Clear();  // the entity has died: each buff hears of it, and stays
  void Reset();  // back to the pool: all are gone, and none hears of it

  // The new buff, or the old one with one stack more. None when there is no such kind, or when it has ended
  // already.
  BaseBuff* AddBuff(BaseEntity* source, const ResBuff& res);
  // The newest go first. 0: all of them.
  void RemoveBuff(int buffId, int number);
  void RemoveBuffByTag(int tag, int number);
  void RemoveBuffStack(int buffId, int stacks);  // of each buff with that id

  BaseBuff* FindBuff(int buffId) const;  // the oldest
  std::vector<int> GetBuffsIds() const;  // the newest first
  int GetWoundStack() const;
  bool isParasitized() const;

  // --- cores: one that has ended still counts, until Reset() ---
  std::span<const std::shared_ptr<BaseCoreBuff>> CoreBuffs() const { return cores_; }
  BaseCoreBuff* GetCoreBuff(CoreBuffType type) const;
  bool hasCoreBuff(CoreBuffType type) const { return GetCoreBuff(type) != nullptr; }
  // As buttons count them, without those that only add to another. Whoever keeps it keeps a weak pointer.
  std::shared_ptr<BaseCoreBuff> GetCoreBuffByIndex(int index) const;
  void ApplyCoreBuffChange(CoreBuffType type, int source, int index, float value);
  void UnapplyCoreBuffChange(CoreBuffType type, int source, int index);
  bool isOnHuge() const;              // the earth core has made it a giant
  int projectSwordBlastNums() const;  // how many blades a blow of the sword core sends out

  // --- what the cores hear of their owner; attacks are numbered by their place in the combo, from 1 ---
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
  template <class IsMeant>
  void removeNewest(int number, IsMeant isMeant);
  void join(std::shared_ptr<BaseCoreBuff> core);
  const BaseBuff* firstOf(ResBuffType type) const;
  template <class... Parameters, class... Args>
  void tellCores(void (BaseCoreBuff::*hook)(Parameters...), Args... args);

  BaseEntity& subject_;
  std::vector<std::shared_ptr<BaseBuff>> buffs_;      // as they were added
  std::vector<std::shared_ptr<BaseCoreBuff>> cores_;  // likewise
  int walks_ = 0;                                     // while one runs, buffs that have ended keep their places
};

}  // namespace game
