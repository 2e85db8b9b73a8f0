/*
 * Carries out the actions that a template configures for a button. Invoke picks a helper by the
 * action, and each helper reads only the arguments it needs. Panel actions go to UIManager, sounds
 * to AudioManager, and the rest to the object that the arguments name. The helpers for showing,
 * hiding and playing clips are shared with the state slots.
 */
#include "ui/widgets/button_event.h"

#include "engine/clips/clip_player.h"
#include "presentation/audio_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {

void displayObject(const engine::ObjectRef& object) {
  if (!object) return;
  // setActive here would bypass the button's own way of showing itself, so it is kept for objects
  // without a BaseButton.
  if (auto* button = object->get<BaseButton>())
    button->DisplayButton();
  else
    object->setActive(true);
}

void hideObject(const engine::ObjectRef& object) {
  if (!object) return;
  if (auto* button = object->get<BaseButton>())
    button->HideButton();
  else
    object->setActive(false);
}

void playClipOn(const engine::ObjectRef& object, std::string_view clip) {
  // An unset object and one without a ClipPlayer are treated alike: nothing plays.
  auto* player = object ? object->get<engine::ClipPlayer>() : nullptr;
  if (player) player->play(clip);
}

namespace {

void changePanel(ButtonActionEnum action, const EventArgs& args) {
  UIManager& ui = UIManager::Instance();
  // None means that the template has set no panel, so no action reaches the manager.
  if (args.panelType1 == PanelType::None) return;
  if (action == ButtonActionEnum::PushUI1Int) return ui.PushUI(args.panelType1);
  if (action == ButtonActionEnum::PushUI2Int) return ui.PushUI(args.panelType1, args.IntArgs1);
  if (action == ButtonActionEnum::OpenOrCloseUI1Int) return ui.ToggleUI(args.panelType1);
  // Both close actions end here. An action added to this group in Invoke needs its own line above,
  // or it would close the panel.
  ui.CloseUI(args.panelType1);
}

void changeState(const EventArgs& args) {
  // The argument refers to an object, so its BaseButton is looked up at each call and may be
  // missing.
  auto* button = args.BaseButtonArgs1 ? args.BaseButtonArgs1->get<BaseButton>() : nullptr;
  if (button) button->setNowState(args.ButtonStateType1);
}

}  // namespace

void ButtonEvent::Invoke() const {
  // There is no default case, so an enumerator without a case here does nothing.
  switch (action) {
    case ButtonActionEnum::PushUI1Int:
    case ButtonActionEnum::PushUI2Int:
    case ButtonActionEnum::CloseUI1Int:
    case ButtonActionEnum::CloseUI1BaseUI:
    case ButtonActionEnum::OpenOrCloseUI1Int:
      return changePanel(action, args);
    case ButtonActionEnum::DisplaySceneObject:
      return displayObject(args.SceneObjectArgs1);
    case ButtonActionEnum::HideObject:
      return hideObject(args.SceneObjectArgs1);
    case ButtonActionEnum::PlayAnimation:
      return playClipOn(args.SceneObjectArgs1, args.StringArgs1);
    case ButtonActionEnum::Destory:
      if (args.SceneObjectArgs1) args.SceneObjectArgs1->destroy();
      return;
    case ButtonActionEnum::PlaySound:
      AudioManager::Instance().PlaySound(args.StringArgs1);
      return;
    case ButtonActionEnum::ChangeState:
      return changeState(args);
  }
}

}  // namespace game
