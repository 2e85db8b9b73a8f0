#include "ui/ui_effects.h"

#include "ui/ui_manager.h"

namespace game {

BaseUI* UIEffects::GetSFX(UISFXType) { return nullptr; }
void UIEffects::PushSFX(BaseUI*) {}
void UIEffects::PushSFX(BaseUI*, engine::Vec2) {}
void UIEffects::PushSFX(BaseUI*, engine::Vec3) {}
void UIEffects::ShowUITip(std::string_view) {}
void UIEffects::present() {}
void UIEffects::Reset() {}
void UIEffects::RemoveSFXInMem(const BaseUI&) {}

}  // namespace game
