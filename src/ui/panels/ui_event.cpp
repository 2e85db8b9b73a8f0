// Implements a panel's configured actions, and its operations on the widgets that its BaseSlot lists.
#include "presentation/audio_manager.h"
#include "ui/panels/base_ui.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_slot.h"

namespace game {
namespace {

// Treats an index outside the list as no entry: with three entries, both -1 and 3 give T(), which
// is an empty reference for a Ref.
template <class T>
T entryAt(const std::vector<T>& list, int index) {
  return index >= 0 && index < static_cast<int>(list.size()) ? list[static_cast<std::size_t>(index)] : T();
}

// The result is empty both without a BaseSlot and with an index outside its list, so callers need
// just one test.
engine::Ref<BaseButton> buttonOf(const BaseUI& panel, int index) {
  const auto* slot = panel.object().get<BaseSlot>();
  return slot ? entryAt(slot->buttons, index) : nullptr;
}

}  // namespace

// Each case reads only the arguments that it needs, and `flag` matters only to
// PlayAnimation1String. ShowButton acts on the panel in the arguments and ends in that panel's
// OpenButton().
void UIEvent::Invoke(bool flag) const {
  switch (action) {
    case UIActionEnum::PlayAnimation1String:
      if (args.BaseUIArgs1) args.BaseUIArgs1->PlayAnimation(args.StringArgs1, flag);
      break;
    case UIActionEnum::Disable:
      hideObject(args.SceneObjectArgs1);
      break;
    case UIActionEnum::ShowButton:
      if (args.BaseUIArgs1) args.BaseUIArgs1->OpenButton(args.IntArgs1);
      break;
    case UIActionEnum::PlaySound:
      AudioManager::Instance().PlaySound(args.StringArgs1);
      break;
    case UIActionEnum::PlayAnimationWithSceneObject:
      playClipOn(args.SceneObjectArgs1, args.StringArgs1);
      break;
  }
}

void BaseUI::CloseButton(int button) {
  if (const auto found = buttonOf(*this, button)) found->HideButton();
}

void BaseUI::OpenButton(int button) {
  if (const auto found = buttonOf(*this, button)) found->DisplayButton();
}

// The number picks an entry of the slot's sceneObjects and the text names the clip.
void BaseUI::PlayAnimtion(const engine::CallValue& value) {
  if (const auto* slot = object().get<BaseSlot>())
    playClipOn(entryAt(slot->sceneObjects, value.number), value.text);
}

}  // namespace game
