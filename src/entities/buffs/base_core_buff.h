// A skill that the player collects in a run: a core of an element, or one of a weapon. It is a buff that hears
// what its owner does, and that a button can use. Its row's arguments are numbers, which cards change for as long
// as they are held. Owned by the BuffManager of its entity.
//
// The first eight arguments mean the same in all cores, see Argument; what follows them is each core's own.
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "entities/buffs/base_buff.h"
#include "entities/buffs/buff_manager.h"

namespace game {

class BaseCoreBuff : public BaseBuff {
 public:
  enum Argument { Debuff, Duration, ExtraNum, CoolDown, Distance, Speed, Size, Damage, FirstOfItsOwn };

  const CoreBuffType CoreType;
  const ResElementType ElementType;
  const bool BaseAppended;  // it adds to another core, and has no button

  // --- as its row and the cards say ---
  float argument(int index) const { return res->args.number(static_cast<std::size_t>(index)); }
  float GetAdditionalValue(int index) const;  // all that cards add
  void ApplyArgumentsChange(int source, int index, float value);
  void RemoveArgumentsChange(int source, int index);  // the newest of that source, if any

  // --- what its owner does. `firstHit`: of the blow or the flying object. A target may be none ---
  virtual void OnKillingActor(BaseEntity* /*actor*/) {}
  virtual void OnRollingAction() {}
  virtual void OnNormalAttack(int /*number*/) {}
  virtual void OnSpecialAttack() {}
  virtual void OnRollingActionEnd() {}
  virtual void OnNormalAttackEnd(int /*number*/) {}
  virtual void OnSpecialAttackEnd() {}
  virtual void OnRollingActionHit(BaseEntity* /*target*/, bool /*firstHit*/) {}
  virtual void OnSpecialAttackHit(BaseEntity* /*target*/, bool /*firstHit*/) {}
  virtual void OnNormalAttackHit(int /*number*/, BaseEntity* /*target*/, bool /*firstHit*/) {}
  virtual void OnFlyingObjectDeath() {}
  virtual void OnFlyingObjectHit(BaseEntity* /*target*/, bool /*firstHit*/) {}

  // --- its button; times are seconds ---
  virtual void OnUse() { cd = CD(); }
  virtual void OnDirUse(engine::Vec3 /*input*/) { cd = CD(); }  // dragged in that direction
  virtual bool IsAutoUsable() const { return true; }
  virtual float GetMaxCD() const { return CD(); }
  virtual float GetCurrentCD() const { return cd; }
  virtual float CD() const { return 0; }
  virtual int MaxCharge() const { return 1; }
  virtual int GetCharge() const { return GetCurrentCD() > 0 ? 0 : 1; }
  virtual bool IsDraggable() const { return true; }
  bool Chargable() const { return MaxCharge() > 1; }

  // --- what others ask of single cores ---
  virtual bool OnHuge() const { return false; }  // earth: its owner is a giant now
  virtual int GetNum() const { return 0; }       // sword: blades that a blow sends out

  void UpdateBuff() override;

 protected:
  BaseCoreBuff(CoreBuffType type, ResElementType element, bool isAppended = false)
      : CoreType(type), ElementType(element), BaseAppended(isAppended) {}

  float cd = 0;  // 0: ready

 private:
  struct CoreBuffChangeStruct {
    int source;
    int index;
    float value;
  };
  std::vector<CoreBuffChangeStruct> changes_;
};

}  // namespace game
