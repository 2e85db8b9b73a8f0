/*
 * Runs a bar of tabs by listening to the buttons' press or release events. The first time the bar
 * is shown it binds the buttons and then selects the default tab. Each press runs two steps in a
 * fixed order: the first opens or closes panels through UIManager, and the second sets the button
 * states from the panels that are open by then. Both steps work on `datas`, and listeners look
 * their tab up again at each press, so the list may change between presses.
 */
#include "ui/widgets/base_tab.h"

#include <algorithm>
#include <utility>

#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/scene/ref_field.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {

// The buttons may be created after the bar, but before anything is shown.
void BaseTab::shown() {
  // The flag is set before InitButtons runs, so buttons are bound and the default tab is selected
  // once, however often the bar is shown.
  if (!std::exchange(isInited_, true)) InitButtons();
  // With NeedDefault the bar keeps the button states it had when it was last shown.
  if (defaultType_ != DefaultType::NoNeedDefault) return;
  for (const TabData& tab : datas)
    if (tab.button && tab.button->nowState() == ButtonStateType::Pressed)
      tab.button->setNowState(ButtonStateType::Normal);
}

// Applies the configured values through their setters. Binding must come first, because selecting
// the default tab fires a button event that needs the bar's listeners to open the panel.
void BaseTab::InitButtons() {
  setTriggerType(triggerType_);
  setDefaultType(defaultType_);
}

// If a tab has lost its button, this only mends the list and binds it as before; `type` is dropped.
void BaseTab::setTriggerType(TriggerType type) {
  // RefreshDatas erases each tab without a button, so the nested call passes this check and the
  // recursion ends after one step. It binds with the stored trigger.
  if (!std::ranges::all_of(datas, [](const TabData& tab) { return static_cast<bool>(tab.button); })) {
    RefreshDatas();
    return setTriggerType(triggerType_);
  }
  for (const TabData& tab : datas) bind(tab, type);
  triggerType_ = type;
}

// Listeners name the tab by its button, because the list may grow. The first one sees the state before the press.
void BaseTab::bind(const TabData& tab, TriggerType type) {
  BaseButton& button = *tab.button.get();
  button.EnableSlotChange = false;
  // Both events are cleared, not just the chosen one. Otherwise a change from PointerDown to
  // PointerUp would leave the old listeners active, and binding twice would run each step twice.
  button.OnButtonDownEvent.clearListeners();
  button.OnButtonUpEvent.clearListeners();
  engine::Event& event = type == TriggerType::PointerDown ? button.OnButtonDownEvent : button.OnButtonUpEvent;
  const auto on = [&](void (BaseTab::*act)(const TabData&)) {
    event.addForever([this, act, pressed = &button] {
      // Null once the tab has been removed from the list; the press then does nothing.
      const TabData* own = tabOf(*pressed);
      if (own && pressed->nowState() != ButtonStateType::Disabled) (this->*act)(*own);
    });
  };
  // The order matters: DisplayTab asks whether the panel is open, so the step that opens it has to
  // run first.
  on(&BaseTab::OpenUIAndCloseOtherTab);
  on(&BaseTab::DisplayTab);
}

// NeedDefault acts at once, and does so again on each call with it. A position outside the list
// selects nothing, but the type is still stored.
void BaseTab::setDefaultType(DefaultType type) {
  if (type == DefaultType::NeedDefault && defaultPushID >= 0 && defaultPushID < std::ssize(datas)) {
    if (BaseButton* button = datas[static_cast<std::size_t>(defaultPushID)].button.get()) {
      button->InitEvent();
      button->InitStateSlot();
    }
    SwitchBtn(defaultPushID);
  }
  defaultType_ = type;
}

// Handlers read pressType_ when a press arrives. Going through setTriggerType also drops the
// buttons' other listeners.
void BaseTab::setPressType(PressedClickType type) {
  pressType_ = type;
  setTriggerType(triggerType_);
}

void BaseTab::SwitchBtn(int index) {
  if (index < 0 || index >= std::ssize(datas)) return;
  // A copy of the reference, since the listeners fired below may change `datas` and move its
  // elements.
  const engine::Ref<BaseButton> button = datas[static_cast<std::size_t>(index)].button;
  if (!button) return;
  // Fires the event that the bar is bound to, so the tab's listeners run as they would for a real
  // press.
  triggerType_ == TriggerType::PointerUp ? button->OnButtonUpEvent() : button->OnButtonDownEvent();
  if (button) button->setNowState(ButtonStateType::Pressed);
}

// --- what a press does

bool BaseTab::isInGroup(const TabData& tab) const {
  // Only open panels count. With tabs of groups 0, 0 and 1, a tab of group 0 fails while the panel
  // of the third is open, and passes once that is closed.
  return std::ranges::all_of(datas, [&](const TabData& other) {
    return other.group == tab.group || !UIManager::Instance().UIisOpen(other.pushtype);
  });
}

void BaseTab::OpenUIAndCloseOtherTab(const TabData& tab) {
  UIManager& ui = UIManager::Instance();
  // Taken before the loop below closes anything. If A of group 0 is open and B of group 1 is
  // pressed, this is false: the press only closes A, and a second press on B opens its panel.
  const bool sameGroup = isInGroup(tab);
  if (DatasContainsData(tab)) {
    const ButtonStateType state = tab.button->nowState();
    if (state == ButtonStateType::Pressed && pressType_ == PressedClickType::Close) {
      ui.CloseUI(tab.pushtype);
    } else if (state == ButtonStateType::Pressed) {
      NowPushID = idOf(tab.pushtype);
    } else if (state == ButtonStateType::Normal && sameGroup) {
      // Set before the push, so that code run by PushUI already reads the new id.
      NowPushID = idOf(tab.pushtype);
      ui.PushUI(tab.pushtype);
    }
  }
  // Compares panels, not buttons, so two tabs that share a panel don't close it for each other.
  for (const TabData& other : datas)
    if (other.pushtype != tab.pushtype) ui.CloseUI(other.pushtype);
}

// A press that only closed the panel of another group has opened nothing, so it doesn't press the tab either.
void BaseTab::DisplayTab(const TabData& tab) {
  const bool hasOpened = isInGroup(tab) && UIManager::Instance().UIisOpen(tab.pushtype);
  for (const TabData& other : datas) {
    if (!other.button) continue;
    // Read once, so a button that is set to Pressed below isn't released again in the same pass.
    // Disabled buttons match neither case and stay as they are.
    const ButtonStateType state = other.button->nowState();
    const bool isOwn = other.button == tab.button;
    if (isOwn && state == ButtonStateType::Normal && hasOpened)
      other.button->setNowState(ButtonStateType::Pressed);
    else if (state == ButtonStateType::Pressed && (!isOwn || pressType_ == PressedClickType::Close))
      other.button->setNowState(ButtonStateType::Normal);
  }
}

// Closes panels only; the buttons keep their states until the next press or until shown() resets
// them.
void BaseTab::CloseAllUI() {
  for (const TabData& tab : datas) UIManager::Instance().CloseUI(tab.pushtype);
}

// --- the list of tabs

const TabData* BaseTab::tabOf(const BaseButton& button) const {
  // The result points into `datas`, so it is valid only until the list changes. If two tabs share
  // a button, the first one is found.
  const auto found = std::ranges::find_if(datas, [&](const TabData& tab) { return tab.button.get() == &button; });
  return found == datas.end() ? nullptr : &*found;
}

bool BaseTab::DatasContainsData(const TabData& tab) const {
  // Compares addresses: a copy of a tab with equal values isn't part of the list, and
  // OpenUIAndCloseOtherTab opens nothing for it.
  return std::ranges::any_of(datas, [&](const TabData& one) { return &one == &tab; });
}

// Looks at direct children only. A new tab goes to the end with PanelType::None and group 0.
// Dropping a tab moves the later ones up, so defaultPushID may then mean another tab.
void BaseTab::RefreshDatas() {
  for (const engine::Object* child : object().children())
    if (auto* button = child->get<BaseButton>(); button && !DatasContainsButton(*button))
      datas.push_back({.button = button});
  std::erase_if(datas, [](const TabData& tab) { return !tab.button; });
}

// --- fields and operations

const engine::Fields& TabData::fields() {
  static const engine::Fields list = engine::Fields::of<TabData>({
      {"button", &TabData::button, "the tab's button"},
      {"pushtype", &TabData::pushtype, "the panel that it opens"},
      {"group", &TabData::group, "it opens only while no panel of another group is open"},
  });
  return list;
}

const engine::Fields& BaseTab::fields() {
  // The settings are listed as members, not setters, so writing them binds nothing. InitButtons
  // applies them when the bar is first shown.
  static const engine::Fields list = engine::Fields::of<BaseTab>({
      {"datas", &BaseTab::datas, "the tabs, in their order"},
      {"defaultPushID", &BaseTab::defaultPushID, "the position of the default tab", {.min = 0}},
      {"defaultType", &BaseTab::defaultType_, "NeedDefault opens the default tab, NoNeedDefault opens none"},
      {"triggerType", &BaseTab::triggerType_, "tabs react to the press or to the release"},
      {"pressType", &BaseTab::pressType_, "what pressing the open tab does: None or Close"},
  });
  return list;
}

std::span<const engine::Operation> BaseTab::operations() {
  static constexpr engine::Operation list[] = {{"OnExit", engine::call<&BaseTab::OnExit>}};
  return list;
}

}  // namespace game
