// The confirmation dialog: a message with yes and no buttons. Open it with UIManager::ShowSureTipWindow(). Game
// time is stopped while it is visible (see stops_time.h).
#pragma once

#include <functional>
#include <string_view>

#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Label;
}

namespace game {

class BaseButton;

class UISureTipWindow final : public engine::Component {
 public:
  engine::Ref<engine::Label> text;
  engine::Ref<BaseButton> sureBtn;
  engine::Ref<BaseButton> cancelBtn;
  engine::Ref<BaseButton> closeBtn;  // counts as cancel

  // The first answer runs its callback, if there is one. Every answer closes the dialog.
  void ShowMessage(std::string_view str, std::function<void()> SureAction, std::function<void()> CancelAction);
  void SureClick() { answer(sureAction_); }
  void CancelClick() { answer(cancelAction_); }

  void created() override;
  static const engine::Fields& fields();

 private:
  void answer(std::function<void()>& action);

  std::function<void()> sureAction_;
  std::function<void()> cancelAction_;
};

}  // namespace game
