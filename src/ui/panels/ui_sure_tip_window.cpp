/*
 * Runs the confirmation dialog: it holds the two callbacks of the current question, runs the one
 * that matches the button and closes the panel. The buttons are connected once in created(), so a
 * new question only replaces the text and the callbacks.
 */
#include "ui/panels/ui_sure_tip_window.h"

#include <utility>

#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {

void UISureTipWindow::created() {
  if (sureBtn) sureBtn->OnButtonUpEvent.addForever([this] { SureClick(); });
  if (cancelBtn) cancelBtn->OnButtonUpEvent.addForever([this] { CancelClick(); });
  if (closeBtn) closeBtn->OnButtonUpEvent.addForever([this] { CancelClick(); });
}

// A question that is still unanswered is replaced, and its callbacks are dropped without being
// run.
void UISureTipWindow::ShowMessage(std::string_view str, std::function<void()> SureAction,
                                  std::function<void()> CancelAction) {
  sureAction_ = std::move(SureAction);
  cancelAction_ = std::move(CancelAction);
  if (text) text->setText(str);
}

// Both callbacks are dropped, because the buttons still work while the exit clip plays. The callback may show
// another question; the dialog closes anyway.
void UISureTipWindow::answer(std::function<void()>& action) {
  // The member is emptied before the call, so answering again from within the callback finds
  // nothing to run. The local copy also keeps the function alive if the callback calls
  // ShowMessage(), which overwrites the members.
  if (const std::function<void()> running = std::exchange(action, nullptr)) running();
  sureAction_ = cancelAction_ = nullptr;
  UIManager::Instance().CloseUI(PanelType::SureTipWindow);
}

const engine::Fields& UISureTipWindow::fields() {
  static const engine::Fields list = engine::Fields::of<UISureTipWindow>({
      {"text", &UISureTipWindow::text, "the label of the message"},
      {"sureBtn", &UISureTipWindow::sureBtn, "the confirm button"},
      {"cancelBtn", &UISureTipWindow::cancelBtn, "the cancel button"},
      {"closeBtn", &UISureTipWindow::closeBtn, "the close button, which also cancels"},
  });
  return list;
}

}  // namespace game
