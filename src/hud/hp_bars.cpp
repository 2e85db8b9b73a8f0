#include "hud/hp_bars.h"

namespace game {

void HPBars::AddSceneBar(const engine::Object&, const ResActor&) {}
void HPBars::SetSceneBar(const engine::Object&, const BarValues&) {}
void HPBars::ShowSceneBar(const engine::Object&, bool) {}
void HPBars::RemoveSceneBar(const engine::Object&) {}
void HPBars::ForceRemoveSceneBar(const engine::Object&) {}
void HPBars::ClearSceneBar() {}
BaseUI* HPBars::GetHPBar(const engine::Object&) const { return nullptr; }
void HPBars::Update() {}

}  // namespace game
