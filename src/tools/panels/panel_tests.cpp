#include "tools/panels/panel_tests.h"

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/template.h"
#include "tools/host/workshop.h"
#include "tools/panels/scroll_rect_select.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {

void ScrollTestPanel::created() {
  if (!srs) return;
  ScrollRectSelect& list = *srs.get();
  list.AddSlotEvent.addForever([&list](BaseButton& button) { list.selectOnRelease(button); });
  list.PressedEvent.addForever([&list](BaseButton& button) {
    engine::logWarning("更新普通状态");
    if (list.NowPressedButton) list.NowPressedButton->setNowState(ButtonStateType::Normal);
    button.setNowState(ButtonStateType::Disabled);
  });
  list.RightInit = true;
  list.Clear();
  const auto slot = Workshop::Instance().findTemplate(list.Slot);
  if (!slot) return engine::logError("There is no template {} in the bundle tools.", list.Slot);
  for (int i = 0; i < SpawnNum; ++i)
    if (auto* button = slot->copy(scene(), &object()).get<BaseButton>()) list.Add(*button);
}

const engine::Fields& ScrollTestPanel::fields() {
  static const engine::Fields list = engine::Fields::of<ScrollTestPanel>({
      {"SpawnNum", &ScrollTestPanel::SpawnNum, "how many buttons there are", {.min = 0, .max = 100}},
      {"srs", &ScrollTestPanel::srs, "the row"},
  });
  return list;
}

void EditUIManager::PushUIAction() {
  if (showUIList.size() != showLayoutList.size())
    return engine::logError("showUIList and showLayoutList need the same length.");
  for (std::size_t i = 0; i < showUIList.size(); ++i)
    UIManager::Instance().PushUI(showUIList[i], showLayoutList[i]);
}

void EditUIManager::firstFrame() {
  onInit.addForever([this] { PushUIAction(); });
  onInit();
  object().destroy();
}

const engine::Fields& EditUIManager::fields() {
  using T = EditUIManager;
  static const engine::Fields list = engine::Fields::of<T>({
      {"showUIList", &T::showUIList, "the panels"},
      {"showLayoutList", &T::showLayoutList, "the layer of each, from 0 to 4"},
      {"onInit", &T::onInit, "fired when the scene starts"},
  });
  return list;
}

}  // namespace game
