// A WidgetStage for the panels of a run. Other panels that they ask for are recorded, and not opened.
#pragma once

#include <string>
#include <vector>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/canvas/text/label.h"
#include "profile/player.h"
#include "support/widget_stage.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_slot.h"

namespace game {

struct HUDStage : WidgetStage {
  HUDStage() {
    ui.hooks.mayOpen = [this](PanelType panel) {
      askedFor.push_back(panel);
      return false;
    };
  }

  // Returns once the panel has slid in.
  template <class Panel>
  Panel& open(PanelType panel) {
    ui.PushUI(ui.GetUI(panel));
    pass(0.4);
    return *ui.GetUI<Panel>(panel);
  }

  // The text of the newest tip that is shown, or "".
  std::string tip() {
    std::vector<BaseSlot*> tips;
    ui.GetLayout(4)->object().collect(tips, true);
    return tips.empty() ? "" : tips.back()->texts[0]->text();
  }

  std::vector<PanelType> askedFor;
};

}  // namespace game
