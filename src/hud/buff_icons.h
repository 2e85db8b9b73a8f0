// Shows the buff icons above the HP bars, driven by the BuffIcon event. Icons appear in the order in which the
// buffs were added, up to the number of slots in the bar's template. HPBars owns this.
#pragma once

#include "engine/core/callbacks.h"
#include "framework/event_system.h"

namespace game {

class BaseSlot;
class HPBars;

class BuffIcons {
 public:
  explicit BuffIcons(const HPBars& bars);
  static void clear(BaseSlot& bar);  // removes all icons

 private:
  void UPDateBuffBarIcon(EventArguments args) const;

  const HPBars& bars_;
  engine::Registration changed_;
};

}  // namespace game
