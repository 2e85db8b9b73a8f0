/*
 * Registers the UI's component classes with the engine's ComponentTypes, each under a fixed name.
 */
#include "ui/types.h"

#include "ui/badges/red_dot.h"
#include "ui/helpers/breathing.h"
#include "ui/helpers/ui_data_copy.h"
#include "ui/helpers/ui_material_animation.h"
#include "ui/helpers/ui_min_max_fix.h"
#include "ui/helpers/ui_transform_control.h"
#include "ui/lists/base_drop_template.h"
#include "ui/lists/base_dropdown.h"
#include "ui/lists/base_scroll_rect.h"
#include "ui/lists/scroll_mark.h"
#include "ui/panels/base_ui.h"
#include "ui/panels/extra_ui.h"
#include "ui/panels/stops_time.h"
#include "ui/panels/ui_sure_tip_window.h"
#include "ui/widgets/base_animation.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_hot_spot.h"
#include "ui/widgets/base_image.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/base_tab.h"
#include "ui/widgets/base_text.h"
#include "ui/widgets/button_state_slot.h"
#include "ui/widgets/text_field.h"
#include "ui/widgets/toggle.h"
#include "ui/widgets/ui_fx.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {

// The name is a separate string, so renaming a class leaves its registered name as it was; change
// both only together with whatever refers to the name. A new component needs its header above and
// a line here. Call this before anything looks up one of these names in `types`. BaseUI matters
// most to UIManager, whose newCopy expects that component on the root object of every template it
// copies.
void addUiTypes(engine::ComponentTypes& types) {
  // panels
  types.add<BaseUI>("BaseUI");
  types.add<ExtraUI>("ExtraUI");
  types.add<StopsTime>("StopsTime");
  // UIManager::ShowSureTipWindow fetches its panel as this type to pass it the message and both
  // callbacks.
  types.add<UISureTipWindow>("UISureTipWindow");

  // widgets
  types.add<BaseText>("BaseText");
  types.add<BaseAnimation>("BaseAnimation");
  types.add<BaseImage>("BaseImage");
  types.add<BaseButton>("BaseButton");
  types.add<BaseHotSpot>("BaseHotSpot");
  types.add<ButtonStateSlot>("ButtonStateSlot");
  types.add<UIStateSlot>("UIStateSlot");
  // UIEffects::ShowUITip reaches the tip's label through this component, as the first of its
  // texts.
  types.add<BaseSlot>("BaseSlot");
  types.add<BaseTab>("BaseTab");
  types.add<TextField>("TextField");
  types.add<Toggle>("Toggle");
  types.add<UIFX>("UIFX");
  types.add<RedDot>("RedDot");

  // lists
  types.add<BaseScrollRect>("BaseScrollRect");
  types.add<ScrollMark>("ScrollMark");
  types.add<BaseDropdown>("BaseDropdown");
  types.add<BaseDropTemplate>("BaseDropTemplate");

  // helpers of templates
  types.add<UIDataCopy>("UIDataCopy");
  types.add<UIMaterialAnimation>("UIMaterialAnimation");
  types.add<UIMinMaxFix>("UIMinMaxFix");
  types.add<UITransformControl>("UITransformControl");
  types.add<Breathing>("Breathing");
}

}  // namespace game
