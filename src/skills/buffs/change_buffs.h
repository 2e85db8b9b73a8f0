// Buffs that modify a value while they last: an attribute, action or core of their owner, or a parameter of the
// whole run. Each modifier is keyed by the buff's uid.
#pragma once

#include "entities/buffs/base_buff.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/buff_manager.h"

namespace game {

// Arguments: [attribute, 0 flat or 1 percent, percent group, value]. Each new stack replaces the modifier.
class AttributeChangeBuff : public BaseBuff {
 public:
  void OnApply() override;
  void OnDestroy() override;
};

// Arguments: [action, ActionChangeType, value]. Cooldowns are in milliseconds or percent. Each stack adds the
// value again.
class ActionChangeBuff final : public BaseBuff {
 public:
  void OnApply() override;
  void OnDestroy() override;
};

// Modifies the arguments of a core. Arguments: [index, value, index, value, ...]. Cards apply these buffs, and
// they have no visuals. Each stack adds the values again, but ending the buff removes only one stack's worth. The
// change is lost if the owner doesn't have the core.
class CoreBuffChangingBuff final : public BaseBuff {
 public:
  explicit CoreBuffChangingBuff(CoreBuffType target) : TargetCoreBuffType(target) {}
  const CoreBuffType TargetCoreBuffType;
  void OnApply() override;
  void OnDestroy() override;
};

// Like CoreBuffChangingBuff, but modifies a block of the run's parameters (see MiscType).
class MiscChangeBuff final : public BaseBuff {
 public:
  explicit MiscChangeBuff(MiscType target) : TargetMiscType(target) {}
  const MiscType TargetMiscType;
  void OnApply() override;
  void OnDestroy() override;
};

}  // namespace game
