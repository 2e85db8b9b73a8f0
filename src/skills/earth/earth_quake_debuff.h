// The attribute change that a quake gives. Each application sets its lifetime from the hero's EarthCore. If the
// hero has none, the lifetime of its row holds.
#pragma once

#include "skills/buffs/change_buffs.h"

namespace game {

class EarthQuakeDebuff final : public AttributeChangeBuff {
 public:
  void OnApply() override;
};

}  // namespace game
