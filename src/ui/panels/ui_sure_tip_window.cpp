#include "ui/panels/ui_sure_tip_window.h"

#include <utility>

#include "ui/ui_manager.h"

namespace game {

void UISureTipWindow::created() {
  if (sureBtn) sureBtn->OnButtonUpEvent.addForever([this] { SureClick(); });
  if (cancelBtn) cancelBtn->OnButtonUpEvent.addForever([this] { CancelClick(); });
  if (closeBtn) closeBtn->OnButtonUpEvent.addForever([this] { CancelClick(); });
}

void UISureTipWindow::ShowMessage(std::string_view str, std::function<void()> SureAction,
                                  std::function<void()> CancelAction) {
  sureAction_ = std::move(SureAction);
  cancelAction_ = std::move(CancelAction);
  if (text) text->setText(str);
}

// The answer may ask the next question. Its callbacks are dropped with this one's, and the dialog closes.
void UISureTipWindow::answer(std::function<void()>& action) {
  if (const std::function<void()> running = std::exchange(action, nullptr)) running();
  action = nullptr;
  UIManager::Instance().CloseUI(PanelType::SureTipWindow);
}

const engine::Fields& UISureTipWindow::fields() {
  static const engine::Fields list = engine::Fields::of<UISureTipWindow>({
      {"text", &UISureTipWindow::text, "the question"},
      {"sureBtn", &UISureTipWindow::sureBtn, "yes"},
      {"cancelBtn", &UISureTipWindow::cancelBtn, "no"},
      {"closeBtn", &UISureTipWindow::closeBtn, "no, too"},
  });
  return list;
}

}  // namespace game
