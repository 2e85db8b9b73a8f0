// Buffs that change a number for as long as they last: of their owner, of one of his actions or cores, or of the
// whole run. Each changes it under its own uid.
#pragma once

#include "entities/buffs/base_buff.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/buff_manager.h"

namespace game {

// [attribute, 0 flat or 1 percent, group of percents, value] A stack sets it anew.
class AttributeChangeBuff : public BaseBuff {
 public:
  void OnApply() override;
  void OnDestroy() override;
};

// [action, what of it, value], see ActionChangeType; cool-downs in milliseconds or percent. Each stack adds to it.
class ActionChangeBuff final : public BaseBuff {
 public:
  void OnApply() override;
  void OnDestroy() override;
};

// [index, value, index, value, ...] Cards bring them: nothing is seen of them. Each stack adds to it once more,
// but the end takes back only one. What the owner has no core for is lost.
class CoreBuffChangingBuff final : public BaseBuff {
 public:
  explicit CoreBuffChangingBuff(CoreBuffType target) : TargetCoreBuffType(target) {}
  const CoreBuffType TargetCoreBuffType;
  void OnApply() override;
  void OnDestroy() override;
};

// The same for a block of the run's numbers.
class MiscChangeBuff final : public BaseBuff {
 public:
  explicit MiscChangeBuff(MiscType target) : TargetMiscType(target) {}
  const MiscType TargetMiscType;
  void OnApply() override;
  void OnDestroy() override;
};

}  // namespace game
