// A FightHUD that records each call as one short line of text.
#pragma once

#include <fmt/format.h>

#include <string>
#include <utility>
#include <vector>

#include "engine/scene/object.h"
#include "entities/fight_hud.h"

namespace game {

// Lines stand in the order of the calls, so a test can check the order as well as the content. The
// end screens are kept apart from them.
class RecordingHUD final : public FightHUD {
 public:
  // Leaves the list empty, so the next call returns just what was recorded since this one.
  std::vector<std::string> take() { return std::exchange(lines_, {}); }
  // Set by ShowDialogue. A test calls it to end the dialogue; before the first dialogue it is
  // empty, and calling it would throw.
  std::function<void()> dialogueOver;
  // Not emptied by take(), so it holds the end screens of the whole test.
  std::vector<std::string> endScreens;

  void AddSceneBar(const engine::Object& of, const ResActor&) override { note("{} has a bar", of.name()); }
  void SetSceneBar(const engine::Object& of, const BarValues& now) override {
    note("{} {}/{} -{}", of.name(), now.CurHp, now.MaxHP, now.damage);
  }
  void ShowSceneBar(const engine::Object& of, bool isShown) override {
    note("{} {}", of.name(), isShown ? "shown" : "hidden");
  }
  void RemoveSceneBar(const engine::Object& of) override { note("{} closes", of.name()); }
  void AddBossBar(const BarValues&) override { note("boss bar"); }
  void SetBossBar(const BarValues& now) override { note("boss {}/{} -{}", now.CurHp, now.MaxHP, now.damage); }
  void RemoveBossBar() override { note("boss closes"); }
  void PushDamage(const PushDamageStruct& pushed) override {
    note("number {} of {}{}{}", pushed.num, static_cast<int>(pushed.type), pushed.reverse ? " mirrored" : "",
         pushed.isTransformed ? " transformed" : "");
  }
  void PushHurtBox(HurtBoxType type, const engine::Object&, bool, std::span<const std::string>) override {
    note("mark {}", static_cast<int>(type));
  }
  void PushMoneyIcons(int gold, int emblems, const engine::Object&, ResActorType) override {
    note("gold {} emblems {}", gold, emblems);
  }
  void PushHorns(HornType type, int amount, const engine::Object&) override {
    // Whatever is not Primal is written as "sword".
    note("{} {}", type == HornType::Primal ? "primal" : "sword", amount);
  }
  // The kind of effect is ignored, here and in CloseScreenFX.
  void PushScreenFX(ScreenFX) override { note("dying"); }
  void CloseScreenFX(ScreenFX) override { note("out of danger"); }
  void ShowDialogue(std::span<const ResDialogue* const> rows, const std::function<void()>& over) override {
    note("dialogue of {}", rows.size());
    // Copied because the test calls it after this method has returned.
    dialogueOver = over;
  }
  void ShowGuide(int chapter) override { note("guide {}", chapter); }
  void showResurrectionOffer() override { endScreens.push_back("resurrection"); }
  void showDefeat() override { endScreens.push_back("defeat"); }

 private:
  // format_string lets fmt check the placeholders against the arguments at compile time.
  template <class... Args>
  void note(fmt::format_string<Args...> format, Args&&... args) {
    lines_.push_back(fmt::format(format, std::forward<Args>(args)...));
  }
  std::vector<std::string> lines_;
};

}  // namespace game
