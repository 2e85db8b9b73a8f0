// Paralysis interrupts the owner's action and prevents it from attacking, rolling, moving and rotating.
#pragma once

#include "entities/buffs/base_buff.h"

namespace game {

class ParalysisBuff final : public BaseBuff {
 public:
  void OnCreate() override;
  void OnDestroy() override;
};

}  // namespace game
