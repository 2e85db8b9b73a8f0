#include "hud/hp_bar_input.h"

#include <algorithm>

#include "ui/widgets/base_slot.h"

namespace game {

static float shareOf(float part, float whole) { return whole > 0 ? part / whole : 0; }

void HPBarInput::start(const HPBarStruct& from) {
  if (Over) {
    Damage_ = LostHPNowTime_ = LostHPEndTime_ = 0;
    LostHPWaitTime_ = from.waitTime;
  }
  Damage_ += std::min(from.Damage, std::max(CurHP_, 0.0f));  // no more than could be seen
  LostHPEndTime_ += shareOf(from.Damage, from.MaxHP) * from.CostTime;
  MaxHP_ = from.MaxHP;
  CurHP_ = from.CurHP;
  Shield_ = from.Shield;
  Over = false;
}

void HPBarInput::Update(float gameTime) {
  if (!drains())
    Over = true;
  else if (LostHPWaitTime_ > 0)
    LostHPWaitTime_ -= gameTime;
  else
    LostHPNowTime_ += gameTime;
}

std::array<float, 5> HPBarInput::fills() const {
  const float whole = std::max(MaxHP_, CurHP_ + Shield_);  // a large shield makes room for itself
  const float hp = std::clamp(shareOf(CurHP_, whole), 0.0f, 1.0f);
  const float left = drains() ? 1 - LostHPNowTime_ / LostHPEndTime_ : 0;
  const float trail = left > 0 ? hp + shareOf(Damage_, MaxHP_) * left : 0;
  if (Shield_ == 0) return {hp, 1 - hp, trail, 0, 0};
  return {hp, 1 - hp, 0, 1 - hp, hp + shareOf(Shield_, whole)};
}

void HPBarInput::show(const BaseSlot& bar) const {
  const std::array<float, 5> all = fills();
  for (std::size_t i = 0; i < std::min(all.size(), bar.images.size()); ++i)
    if (bar.images[i]) bar.images[i]->setFill(all[i]);
}

}  // namespace game
