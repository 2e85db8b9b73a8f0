// Its owner can do nothing at all, and drops what he was doing.
#pragma once

#include "entities/buffs/base_buff.h"

namespace game {

class ParalysisBuff final : public BaseBuff {
 public:
  void OnCreate() override;
  void OnDestroy() override;
};

}  // namespace game
