// The bars above the fighters: HP, what the last blows took, and the icons of their buffs. A bar is a UI effect
// that is lent to a fighter and follows him until he is recycled. There are twenty of a kind: with more fighters,
// a new one gets that of a dead or hidden one, or else the oldest. Part of the SceneHUD.
#pragma once

#include <vector>

#include "entities/fight_hud.h"
#include "hud/buff_icons.h"
#include "hud/hp_bar_input.h"
#include "ui/ui_effects.h"

namespace game {

class HPBars {
 public:
  // A fighter who has one keeps it, with its icons.
  void AddSceneBar(const engine::Object& fighter, const ResActor& res);
  void SetSceneBar(const engine::Object& fighter, const BarValues& now);
  void ShowSceneBar(const engine::Object& fighter, bool isActive);
  void RemoveSceneBar(const engine::Object& fighter);       // with its closing clip
  void ForceRemoveSceneBar(const engine::Object& fighter);  // at once
  void ClearSceneBar();
  BaseUI* GetHPBar(const engine::Object& fighter) const;  // none: he has none

  void Update();  // once a frame, on game time: what was lost drains away

 private:
  struct Lent {
    engine::ObjectRef fighter;
    engine::Ref<BaseUI> bar;
    engine::Ref<BaseSlot> slot;  // of the bar
    bool isClosed = false;       // he is dead
    HPBarInput hp{};
  };
  Lent* lend(const engine::Object& fighter, UISFXType type);

  std::vector<Lent> HPDict_;  // who has which
  BuffIcons icons_{*this};
};

}  // namespace game
