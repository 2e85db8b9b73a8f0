// The bars above the fighters: HP, what the last blows took, and the icons of their buffs. A bar is a UI effect
// that is lent to a fighter and follows him. Part of the SceneHUD.
#pragma once

#include "entities/fight_hud.h"

namespace game {

class BaseUI;

class HPBars {
 public:
  HPBars() = default;

  void AddSceneBar(const engine::Object& fighter, const ResActor& res);
  void SetSceneBar(const engine::Object& fighter, const BarValues& now);
  void ShowSceneBar(const engine::Object& fighter, bool isActive);
  void RemoveSceneBar(const engine::Object& fighter);       // with its closing clip
  void ForceRemoveSceneBar(const engine::Object& fighter);  // at once
  void ClearSceneBar();
  BaseUI* GetHPBar(const engine::Object& fighter) const;  // none: he has none

  void Update();  // once a frame, on game time: what was lost drains away
};

}  // namespace game
