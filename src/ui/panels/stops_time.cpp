#include "ui/panels/stops_time.h"

#include <utility>

#include "framework/timer.h"
#include "ui/panels/base_ui.h"

namespace game {

void StopsTime::created() {
  if (auto* panel = object().get<BaseUI>()) panel->OnEnterEvent.addForever([this] { hold(); });
}

// A panel can be visible without being open, as the bars of the start screen are.
void StopsTime::hold() {
  const auto* panel = object().get<BaseUI>();
  if (!isShown() || !panel || !panel->EnableDisPlay || std::exchange(holds_, true)) return;
  Timer::Instance().TimeStop(source);
}

void StopsTime::hidden() {
  if (std::exchange(holds_, false)) Timer::Instance().TimeFlows(source);
}

const engine::Fields& StopsTime::fields() {
  static const engine::Fields list = engine::Fields::of<StopsTime>({
      {"source", &StopsTime::source, "the name under which it stops game time"},
  });
  return list;
}

}  // namespace game
