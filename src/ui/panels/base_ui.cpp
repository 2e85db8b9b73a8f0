#include "ui/panels/base_ui.h"

#include <utility>

#include "engine/canvas/canvas.h"
#include "engine/scene/ref_field.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "ui/panels/extra_ui.h"
#include "ui/ui_manager.h"

namespace game {

// --- lifecycle

void BaseUI::created() {
  for (const UIEvent& event : UIEnterEventlist) OnEnterEvent.addForever([&event] { event.Invoke(true); });
  for (const UIEvent& event : UIExitEventlist) OnExitEvent.addForever([&event] { event.Invoke(false); });
}

void BaseUI::OnEnter() {
  if (EnableDisPlay) return;
  EnableDisPlay = true;
  enteredAt = Timer::Instance().realElapsedTime();
  EnableSceneObject();
  SortInTransform();
  if (animation()) animation()->stop();  // stops an interrupted exit clip
  OnEnterEvent();
}

void BaseUI::OnExit() {
  EnableDisPlay = false;
  OnExitEvent();
  if (UIExitEventlist.empty()) DisableSceneObject();
}

void BaseUI::ForceClose() {
  if (animation()) animation()->stop();
  EnableDisPlay = false;
  OnForceExitEvent();
  DisableSceneObject();
}

void BaseUI::Close() {
  EnableDisPlay = false;
  UIManager::Instance().CloseUI(this);
}

void BaseUI::SetIsEnabled(bool isEnabled) {
  EnableDisPlay = isEnabled;
  isEnabled ? EnableSceneObject() : DisableSceneObject();
}

void BaseUI::EnableSceneObject() {
  memory_.pose(animation());
  for (const auto& extra : ExtraUIList)
    if (extra && extra->isDisPlay) extra->object().setActive(true);
  object().setActive(true);
  UIManager::Instance().hooks.shown(*this);
}

void BaseUI::DisableSceneObject() {
  if (EnableDisPlay) return;
  if (const std::function<void()> over = OverAction) over();  // a copy, as the callback may replace itself
  object().setActive(false);
  UIManager::Instance().hooks.hidden(*this);
}

void BaseUI::hidden() {
  for (const auto& extra : ExtraUIList)
    if (extra) extra->object().setActive(false);
}

// Extra parts have been moved out of this object's hierarchy, so they must be destroyed explicitly.
void BaseUI::destroyed() {
  for (const auto& extra : ExtraUIList)
    if (extra) extra->object().destroy();
  if (UIManager::exists()) UIManager::Instance().RemoveUIInMem(*this);
}

// --- order, visibility and position

void BaseUI::SortInTransform() { object().setSiblingIndex(siblingIndexFor(object(), index)); }

void BaseUI::Hide() {
  if (auto* element = object().get<engine::Element>()) element->setAlpha(0);
}

void BaseUI::Show() {
  if (auto* element = object().get<engine::Element>()) element->setAlpha(1);
}

void BaseUI::SetPos(engine::Vec2 pixel) {
  auto* element = object().get<engine::Element>();
  engine::Canvas& canvas = UIManager::Instance().canvas();
  canvas.layout();  // it may already have been moved in this frame
  engine::Vec2 local;
  if (element && canvas.toLocal(*element, pixel, local))
    element->setPosition(element->position() + local * element->scale());
}

// --- clips and sounds

void BaseUI::PlayAnimation(std::string_view name, bool isReverse) {
  if (isPlayAnimation) memory_.play(animation(), name, isReverse);
  isPlayAnimation = true;
}

void BaseUI::PlayAnimationByIndex(int clip) {
  const engine::ClipPlayer* player = animation();
  if (player && clip >= 0 && clip < static_cast<int>(player->clips.size()))
    PlayAnimation(player->clips[static_cast<std::size_t>(clip)].name);
}

void BaseUI::SampleAnimation() { memory_.sample(animation()); }

void BaseUI::PlaySound(std::string_view soundName) { AudioManager::Instance().PlaySound(soundName); }

// --- actions

void BaseUI::SetAction(int slot, std::function<void()> action) {
  const auto at = static_cast<std::size_t>(slot);
  if (at >= actions_.size()) actions_.resize(at + 1);
  actions_[at] = std::move(action);
}

void BaseUI::InvokeAction(int slot) {
  const auto at = static_cast<std::size_t>(slot);
  if (at >= actions_.size() || !actions_[at]) return;
  const std::function<void()> action = actions_[at];  // a copy, as the action may replace itself
  action();
}

// --- fields and operations

const engine::Fields& BaseUI::fields() {
  static const engine::Fields list = engine::Fields::of<BaseUI>({
      {"layout",
       &BaseUI::layout,
       "the layer: 0 bars and numbers, 1 controls, 2 screens, 3 dialogs, 4 topmost",
       {.min = 0, .max = 4}},
      {"index", &BaseUI::index, "the sort order within the layer; higher is in front"},
      {"isReturnUI", &BaseUI::isReturnUI, "the button that returns to the fight closes it"},
      {"isPushGiftUI", &BaseUI::isPushGiftUI, "a gift may be offered when it opens"},
      {"ExtraUIList", &BaseUI::ExtraUIList, "its parts that are displayed in other layers"},
      {"UIEnterEventlist", &BaseUI::UIEnterEventlist, "the actions that run when it opens"},
      {"UIExitEventlist", &BaseUI::UIExitEventlist, "actions on closing; a clip must call DisableSceneObject"},
      {"OnEnterEvent", &BaseUI::OnEnterEvent, "fired when it opens"},
      {"OnExitEvent", &BaseUI::OnExitEvent, "fired when it closes"},
      {"OnForceExitEvent", &BaseUI::OnForceExitEvent, "fired when it is force-closed"},
  });
  return list;
}

std::span<const engine::Operation> BaseUI::operations() {
  using engine::call;
  static constexpr engine::Operation list[] = {
      {"Close", call<&BaseUI::Close>},
      {"DisableSceneObject", call<&BaseUI::DisableSceneObject>},
      {"PlayAnimation", call<&BaseUI::PlayForward>},
      {"PlayAnimationReverse", call<&BaseUI::PlayAnimationReverse>},
      {"PlayAnimationByIndex", call<&BaseUI::PlayAnimationByIndex>},
      {"PlayAnimtion", call<&BaseUI::PlayAnimtion>},
      {"PlaySound", call<&BaseUI::PlaySound>, "ResAudio"},
      {"OpenButton", call<&BaseUI::OpenButton>},
      {"CloseButton", call<&BaseUI::CloseButton>},
      {"InvokeAction", call<&BaseUI::InvokeAction>},
  };
  return list;
}

}  // namespace game
