// Buffs that modify a value while they last: an attribute, action or core of their owner, or a parameter of the
// whole run. Each modifier is keyed by the buff's uid.
#pragma once

#include "actors/actions/action_manager.h"
#include "entities/buffs/base_buff.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/buff_manager.h"
#include "entities/entity_attributes.h"
#include "framework/tables/arguments.h"

namespace game {

struct AttributeChangeArguments {
  EntityAttributeMap attribute = EntityAttributeMap::None;
  AttributeModifiedType type = AttributeModifiedType::Flat;
  int group = 0;
  float value = 0;
  static const engine::Fields& fields();
};

// Each new stack replaces the modifier.
class AttributeChangeBuff : public BaseBuff {
 public:
  using Arguments = AttributeChangeArguments;
  void OnApply() override;
  void OnDestroy() override;
};

struct ActionChangeArguments {
  int action = 0;
  ActionChangeType type{};
  int value = 0;
  static const engine::Fields& fields();
};

// Each stack changes the cooldown by its percentage again.
class ActionChangeBuff final : public BaseBuff {
 public:
  using Arguments = ActionChangeArguments;
  void OnApply() override;
  void OnDestroy() override;
};

// Modifies the arguments of a core. Cards apply these buffs, and they have no visuals. Each stack adds the values
// again, but ending the buff removes only one stack's worth. The change is lost if the owner doesn't have the
// core.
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
