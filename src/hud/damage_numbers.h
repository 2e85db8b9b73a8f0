// The numbers that jump out of whoever is struck or healed, and the marks beside them. Those of one fighter come
// one after the other, so that a burst of blows can be read. Part of the SceneHUD.
#pragma once

#include <span>
#include <string>

#include "entities/fight_hud.h"

namespace game {

class HPBars;

class DamageNumbers {
 public:
  explicit DamageNumbers(const HPBars& bars) : bars_(bars) {}

  void PushDamage(const PushDamageStruct& number);
  void PushHurtBox(HurtBoxType type, const engine::Object& source, bool reverse,
                   std::span<const std::string> args);
  void Update();  // once a frame, on game time

 private:
  [[maybe_unused]] const HPBars& bars_;  // some numbers jump out of them
};

}  // namespace game
