#include "ui/types.h"

#include "ui/base_animation.h"
#include "ui/base_button.h"
#include "ui/base_hot_spot.h"
#include "ui/base_image.h"
#include "ui/base_scroll_rect.h"
#include "ui/base_slot.h"
#include "ui/base_text.h"
#include "ui/base_ui.h"
#include "ui/breathing.h"
#include "ui/extra_ui.h"
#include "ui/game_loading_panel.h"
#include "ui/game_scene_load_panel.h"
#include "ui/scroll_mark.h"
#include "ui/stops_time.h"
#include "ui/ui_state_slot.h"
#include "ui/ui_sure_tip_window.h"

namespace game {

void addUiTypes(engine::ComponentTypes& types) {
  // panels
  types.add<BaseUI>("BaseUI");
  types.add<ExtraUI>("ExtraUI");
  types.add<StopsTime>("StopsTime");
  types.add<GameLoadingPanel>("GameLoadingPanel");
  types.add<GameSceneLoadPanel>("GameSceneLoadPanel");
  types.add<UISureTipWindow>("UISureTipWindow");

  // widgets
  types.add<BaseText>("BaseText");
  types.add<BaseAnimation>("BaseAnimation");
  types.add<BaseImage>("BaseImage");
  types.add<BaseButton>("BaseButton");
  types.add<BaseHotSpot>("BaseHotSpot");
  types.add<ButtonStateSlot>("ButtonStateSlot");
  types.add<UIStateSlot>("UIStateSlot");
  types.add<BaseSlot>("BaseSlot");
  types.add<BaseScrollRect>("BaseScrollRect");
  types.add<ScrollMark>("ScrollMark");
  types.add<Breathing>("Breathing");
}

}  // namespace game
