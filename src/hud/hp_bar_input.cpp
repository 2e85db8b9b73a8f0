#include "hud/hp_bar_input.h"

#include <algorithm>

#include "engine/canvas/image.h"
#include "ui/widgets/base_slot.h"

namespace game {

static float fractionOf(float part, float total) { return total > 0 ? part / total : 0; }

void HPBarInput::start(const HPBarStruct& from) {
  if (Over) {
    Damage_ = LostHPNowTime_ = LostHPEndTime_ = 0;
    LostHPWaitTime_ = from.waitTime;
  }
  Damage_ += std::min(from.Damage, std::max(CurHP_, 0.0f));  // no more than the bar was showing
  LostHPEndTime_ += fractionOf(from.Damage, from.MaxHP) * from.CostTime;
  MaxHP_ = from.MaxHP;
  CurHP_ = from.CurHP;
  Shield_ = from.Shield;
  Over = false;
}

void HPBarInput::start(const BaseSlot& bar, HPBarStruct from) {
  const auto seconds = [&bar](std::size_t index) { return index < bar.floats.size() ? bar.floats[index] : 0; };
  from.CostTime = seconds(0);
  from.waitTime = seconds(1);
  start(from);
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
  const float total = std::max(MaxHP_, CurHP_ + Shield_);  // a large shield rescales the bar
  const float hp = std::clamp(fractionOf(CurHP_, total), 0.0f, 1.0f);
  const float left = drains() ? 1 - LostHPNowTime_ / LostHPEndTime_ : 0;
  const float trail = left > 0 ? hp + fractionOf(Damage_, MaxHP_) * left : 0;
  if (Shield_ == 0) return {hp, 1 - hp, trail, 0, 0};
  return {hp, 1 - hp, 0, 1 - hp, hp + fractionOf(Shield_, total)};
}

void HPBarInput::show(const BaseSlot& bar) const {
  const std::array<float, 5> all = fills();
  for (std::size_t i = 0; i < std::min(all.size(), bar.images.size()); ++i)
    if (bar.images[i]) bar.images[i]->setFill(all[i]);
}

}  // namespace game
