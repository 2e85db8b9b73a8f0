#include "screens/home/ui_set_panel.h"

#include "services/tamsel_ad.h"

namespace game {

void UISetPanel::PrivacyClick() { TamselAdManager::Instance().openPrivacySettings(); }

std::span<const engine::Operation> UISetPanel::operations() {
  static constexpr engine::Operation list[] = {{"PrivacyClick", engine::call<&UISetPanel::PrivacyClick>}};
  return list;
}

}  // namespace game
