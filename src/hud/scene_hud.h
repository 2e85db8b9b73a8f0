// Shows a fight's bars, numbers and overlays: what the fighters tell the FightHUD becomes UI effects here. Belongs
// to the running game.
#pragma once

#include "entities/fight_hud.h"
#include "hud/damage_numbers.h"
#include "hud/hp_bars.h"

namespace game {

class SceneHUD final : public FightHUD {
 public:
  SceneHUD();  // its numbers and bars advance with the user interface from now on
  ~SceneHUD() override;

  HPBars bars;
  DamageNumbers numbers{bars};

  void AddSceneBar(const engine::Object& fighter, const ResActor& res) override { bars.AddSceneBar(fighter, res); }
  void SetSceneBar(const engine::Object& fighter, const BarValues& now) override {
    bars.SetSceneBar(fighter, now);
  }
  void ShowSceneBar(const engine::Object& fighter, bool isShown) override { bars.ShowSceneBar(fighter, isShown); }
  void RemoveSceneBar(const engine::Object& fighter) override { bars.RemoveSceneBar(fighter); }
  void ForceRemoveSceneBar(const engine::Object& fighter) override { bars.ForceRemoveSceneBar(fighter); }
  void ForceRemoveBossBar() override;

  void PushDamage(const PushDamageStruct& number) override { numbers.PushDamage(number); }
  void PushHurtBox(HurtBoxType type, const engine::Object& source, bool reverse,
                   std::span<const std::string> args) override {
    numbers.PushHurtBox(type, source, reverse, args);
  }

  void PushScreenFX(ScreenFX kind) override;
  void CloseScreenFX(ScreenFX kind) override;
  void showResurrectionOffer() override;
  void showDefeat() override;
};

}  // namespace game
