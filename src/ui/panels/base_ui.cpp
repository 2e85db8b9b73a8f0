#include "ui/panels/base_ui.h"

#include "engine/canvas/canvas.h"
#include "presentation/audio_manager.h"
#include "ui/ui_manager.h"

namespace game {

// --- its life

void BaseUI::created() {
  for (const UIEvent& event : UIEnterEventlist) OnEnterEvent.addForever([&event] { event.Invoke(true); });
  for (const UIEvent& event : UIExitEventlist) OnExitEvent.addForever([&event] { event.Invoke(false); });
}

void BaseUI::OnEnter() {
  if (EnableDisPlay) return;
  EnableDisPlay = true;
  EnableSceneObject();
  SortInTransform();
  if (animation()) animation()->stop();  // of an exit that was cut short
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
  if (const std::function<void()> over = OverAction) over();  // it may set another one
  object().setActive(false);
  UIManager::Instance().hooks.hidden(*this);
}

void BaseUI::hidden() {
  for (const auto& extra : ExtraUIList)
    if (extra) extra->object().setActive(false);
}

// Extra parts lie elsewhere in the tree, and nobody else would end them.
void BaseUI::destroyed() {
  for (const auto& extra : ExtraUIList)
    if (extra) extra->object().destroy();
  if (UIManager::exists()) UIManager::Instance().RemoveUIInMem(*this);
}

// --- its place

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
  canvas.layout();  // it may have been moved in this frame already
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

void BaseUI::SampleAnimation() { memory_.pose(animation()); }

void BaseUI::PlaySound(std::string_view soundName) { AudioManager::Instance().PlaySound(soundName); }

// --- actions

void BaseUI::SetAction(int slot, std::function<void()> action) {
  const auto place = static_cast<std::size_t>(slot);
  if (place >= actions_.size()) actions_.resize(place + 1);
  actions_[place] = std::move(action);
}

void BaseUI::InvokeAction(int slot) {
  const auto place = static_cast<std::size_t>(slot);
  if (place >= actions_.size() || !actions_[place]) return;
  const std::function<void()> action = actions_[place];  // it may put another one into its own place
  action();
}

// --- templates

const engine::Fields& BaseUI::fields() {
  static const engine::Fields list = engine::Fields::of<BaseUI>({
      {"layout",
       &BaseUI::layout,
       "the layer: 0 in the room, 1 controls, 2 screens, 3 dialogs, 4 above all",
       {.min = 0, .max = 4}},
      {"index", &BaseUI::index, "higher ones lie in front of others in the layer"},
      {"isReturnUI", &BaseUI::isReturnUI, "the button back to the fight closes it"},
      {"isPushGiftUI", &BaseUI::isPushGiftUI, "a gift may be offered when it opens"},
      {"ExtraUIList", &BaseUI::ExtraUIList, "its parts that lie in other layers"},
      {"UIEnterEventlist", &BaseUI::UIEnterEventlist, "what it does when it opens"},
      {"UIExitEventlist", &BaseUI::UIExitEventlist, "what it does when it closes: its clip must end it"},
      {"OnEnterEvent", &BaseUI::OnEnterEvent, "it opens"},
      {"OnExitEvent", &BaseUI::OnExitEvent, "it closes"},
      {"OnForceExitEvent", &BaseUI::OnForceExitEvent, "it is closed at once"},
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
