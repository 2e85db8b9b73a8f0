// A row of buttons of which each opens its own panel, closes those of the others, and stays pressed. A tab opens
// its panel only while all open panels of the bar belong to its group.
#pragma once

#include <span>
#include <vector>

#include "engine/scene/component_type.h"
#include "engine/scene/ref.h"
#include "ui/panels/panel_type.h"

namespace game {

class BaseButton;

struct TabData {
  engine::Ref<BaseButton> button;
  PanelType pushtype = PanelType::None;
  int group = 0;

  static const engine::Fields& fields();
};

enum class DefaultType {
  NeedDefault,    // the bar opens its default tab when it is first shown
  NoNeedDefault,  // no tab is pressed whenever the bar is shown
};
enum class TriggerType { PointerDown, PointerUp };
enum class PressedClickType {
  None,   // a pressed tab stays open
  Close,  // pressing it again closes it
};

class BaseTab final : public engine::Component {
 public:
  std::vector<TabData> datas;
  int defaultPushID = 0;  // the position of the default tab in `datas`
  int NowPushID = -1;     // the registry id of the panel that was opened last

  TriggerType triggerType() const { return triggerType_; }
  DefaultType defaultType() const { return defaultType_; }
  PressedClickType pressType() const { return pressType_; }
  void setTriggerType(TriggerType type);  // binds the buttons, and drops all other listeners of theirs
  void setDefaultType(DefaultType type);  // NeedDefault selects the default tab
  void setPressType(PressedClickType type);

  void InitButtons();
  void SwitchBtn(int index);  // acts as if the tab had been pressed
  void DisplayTab(const TabData& tab);
  void OpenUIAndCloseOtherTab(const TabData& tab);
  void CloseAllUI();
  void OnExit() { CloseAllUI(); }
  void RefreshDatas();  // adds a tab for each new button among the children, and drops those without a button
  bool DatasContainsButton(const BaseButton& button) const { return tabOf(button) != nullptr; }
  bool DatasContainsData(const TabData& tab) const;

  void shown() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  const TabData* tabOf(const BaseButton& button) const;
  bool isInGroup(const TabData& tab) const;  // whether all open panels of the bar belong to the tab's group
  void bind(const TabData& tab, TriggerType type);

  DefaultType defaultType_ = DefaultType::NeedDefault;
  TriggerType triggerType_ = TriggerType::PointerDown;
  PressedClickType pressType_ = PressedClickType::None;
  bool isInited_ = false;
};

}  // namespace game

template <>
struct engine::EnumNames<game::DefaultType> {
  static constexpr std::string_view names[] = {"NeedDefault", "NoNeedDefault"};
};
template <>
struct engine::EnumNames<game::TriggerType> {
  static constexpr std::string_view names[] = {"PointerDown", "PointerUp"};
};
template <>
struct engine::EnumNames<game::PressedClickType> {
  static constexpr std::string_view names[] = {"None", "Close"};
};
