#include "ui/screen_effects.h"

#include "ui/ui_manager.h"

namespace game {

void ScreenEffects::PushScreenFX(ScreenFX) {}
void ScreenEffects::CloseScreenFX(ScreenFX) {}
void ScreenEffects::CloseScreenFX(const BaseUI&) {}
void ScreenEffects::Reset() {}
ScreenFX ScreenEffects::GetLowIndexScreenFXID() const { return ScreenFX::None; }

}  // namespace game
