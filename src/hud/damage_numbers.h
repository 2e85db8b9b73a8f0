// The numbers that jump out of whoever is struck or healed, and the marks beside them. Those of one fighter come
// one after the other, so that a burst of blows can be read; when too many wait, the oldest comes at once. Part of
// the SceneHUD.
#pragma once

#include <array>
#include <span>
#include <string>
#include <vector>

#include "entities/fight_hud.h"

namespace game {

class BaseUI;
class HPBars;

class DamageNumbers {
 public:
  explicit DamageNumbers(const HPBars& bars) : bars_(bars) {}

  void PushDamage(const PushDamageStruct& number);
  void PushHurtBox(HurtBoxType type, const engine::Object& source, bool reverse,
                   std::span<const std::string> args);
  void Update();  // once a frame, on game time

 private:
  // Of one fighter. It stays as long as he does, also when nothing waits.
  struct Queue {
    static constexpr std::size_t maxNum = 6;
    engine::ObjectRef master;
    std::array<PushDamageStruct, maxNum + 1> damageList{};  // oldest first; `master` names him in their place
    std::size_t size = 0;
    float nowTime = 0;  // since the last one
    bool Over = true;   // the next one may come
  };

  Queue& queueOf(const engine::Object& master);
  void Update(Queue& queue);
  void showOldest(Queue& queue);
  void show(const PushDamageStruct& number, const engine::Object& master);
  void popOut(BaseUI& effect, const engine::Object& master, bool reverse);

  const HPBars& bars_;  // some numbers jump out of them
  std::vector<Queue> damageDict_;
};

}  // namespace game
