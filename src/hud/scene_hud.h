// Implements FightHUD with UI effects: HP bars, damage numbers, rewards and overlays. It is owned by the running
// game.
#pragma once

#include <functional>
#include <span>

#include "engine/scene/ref.h"
#include "entities/fight_hud.h"
#include "hud/boss/boss_entrance.h"
#include "hud/damage_numbers.h"
#include "hud/hp_bars.h"
#include "hud/rewards/money_icon.h"

namespace engine {
class Object;
}

namespace game {

class BossStatePanel;

class SceneHUD final : public FightHUD {
 public:
  SceneHUD();  // hooks the updates of its numbers and bars into the SceneUIManager
  ~SceneHUD() override;

  HPBars bars;
  DamageNumbers numbers{bars};
  MoneyIcon money;

  // Both may be unset. The chapter is one of the tutorial.
  std::function<void(std::span<const ResDialogue* const>, std::function<void()> over)> openDialogue;
  std::function<void(int chapter)> openGuide;

  void present();  // keeps bars and numbers apart; call after the UI effects have been projected

  void AddSceneBar(const engine::Object& actor, const ResActor& res) override { bars.AddSceneBar(actor, res); }
  void SetSceneBar(const engine::Object& actor, const BarValues& now) override { bars.SetSceneBar(actor, now); }
  void ShowSceneBar(const engine::Object& actor, bool isShown) override { bars.ShowSceneBar(actor, isShown); }
  void RemoveSceneBar(const engine::Object& actor) override { bars.RemoveSceneBar(actor); }
  void ForceRemoveSceneBar(const engine::Object& actor) override { bars.ForceRemoveSceneBar(actor); }
  void AddBossBar(const BarValues& now) override { SetBossBar(now); }
  void SetBossBar(const BarValues& now) override;
  void RemoveBossBar() override;
  void ForceRemoveBossBar() override;

  void PushDamage(const PushDamageStruct& number) override { numbers.PushDamage(number); }
  void PushHurtBox(HurtBoxType type, const engine::Object& source, bool reverse,
                   std::span<const std::string> args) override {
    numbers.PushHurtBox(type, source, reverse, args);
  }

  void PushMoneyIcons(int gold, int emblems, const engine::Object& from, ResActorType rank) override;
  void PushHorns(HornType type, int amount, const engine::Object& from) override;

  void PushScreenFX(ScreenFX kind) override;
  void CloseScreenFX(ScreenFX kind) override;
  void ShowDialogue(std::span<const ResDialogue* const> lines, const std::function<void()>& over) override {
    if (openDialogue) openDialogue(lines, over);
  }
  void ShowGuide(int chapter) override {
    if (openGuide) openGuide(chapter);
  }
  void showBossEntrance(const ResBossCamera& delays) override { bossEntrance_.begin(delays); }
  void showResurrectionOffer() override;
  void showDefeat() override;

 private:
  BossEntrance bossEntrance_;
  engine::Ref<BossStatePanel> bossBar_;
};

}  // namespace game
