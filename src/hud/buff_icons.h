// The icons of buffs above the bars: "BuffIcon" tells who has gained, kept or lost one. They stand in the order in
// which the buffs came, as many as the bar's template has slots. Part of the HPBars.
#pragma once

#include "engine/core/callbacks.h"
#include "framework/event_system.h"

namespace game {

class BaseSlot;
class HPBars;

class BuffIcons {
 public:
  explicit BuffIcons(const HPBars& bars);
  static void clear(BaseSlot& bar);  // it begins without any

 private:
  void UPDateBuffBarIcon(EventArguments args) const;

  const HPBars& bars_;
  engine::Registration changed_;
};

}  // namespace game
