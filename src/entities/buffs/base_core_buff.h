// A core is an element or weapon skill that the player collects in a run. It is a buff that is notified of its
// owner's actions and can be used with a skill button. The arguments of its row are numbers, which cards modify
// for as long as they are held. It is owned by the entity's BuffManager.
//
// The first eight arguments mean the same in all cores. A core derives the struct of its arguments from
// CoreArguments, and calls it `Arguments`. Slot says how its members number the arguments.
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "entities/buffs/base_buff.h"
#include "entities/buffs/buff_manager.h"
#include "entities/buffs/owner_listener.h"
#include "framework/tables/rows/buff_tables.h"
#include "framework/tables/slot.h"

namespace game {

struct CoreArguments {
  float Debuff = 0, Duration = 0, ExtraNum = 0, CoolDown = 0, Distance = 0, Speed = 0, Size = 0, Damage = 0;
  static const engine::Fields& fields();
};

class BaseCoreBuff : public BaseBuff, public OwnerListener {
 public:
  const CoreBuffType CoreType;
  const ResElementType ElementType;
  const bool BaseAppended;  // it extends another core and has no button

  // --- arguments from the row, and changes by cards ---
  float argument(Slot slot) const { return res->args.number(static_cast<std::size_t>(slot)); }
  float GetAdditionalValue(Slot slot) const;  // the sum of all changes by cards
  void ApplyArgumentsChange(int source, Slot slot, float value);
  void RemoveArgumentsChange(int source, Slot slot);  // removes that source's newest change, if any

  // --- the skill button; times are in seconds ---
  virtual void OnUse() { cd = CD(); }
  virtual void OnDirUse(engine::Vec3 /*input*/) { cd = CD(); }  // the button was dragged in that direction
  virtual bool IsAutoUsable() const { return true; }
  virtual float GetMaxCD() const { return CD(); }
  virtual float GetCurrentCD() const { return cd; }
  virtual float CD() const { return 0; }
  virtual int MaxCharge() const { return 1; }
  virtual int GetCharge() const { return GetCurrentCD() > 0 ? 0 : 1; }
  virtual bool IsDraggable() const { return true; }
  bool Chargable() const { return MaxCharge() > 1; }

  // --- queries that only one core overrides ---
  virtual bool OnHuge() const { return false; }  // earth core: the owner is a giant right now
  virtual int GetNum() const { return 0; }       // sword core: the number of blades that an attack fires

  void UpdateBuff() override;

 protected:
  BaseCoreBuff(CoreBuffType type, ResElementType element, bool isAppended = false)
      : CoreType(type), ElementType(element), BaseAppended(isAppended) {}

  float cd = 0;  // remaining cooldown; 0 means ready

 private:
  struct CoreBuffChangeStruct {
    int source;
    int slot;
    float value;
  };
  std::vector<CoreBuffChangeStruct> changes_;
};

}  // namespace game
