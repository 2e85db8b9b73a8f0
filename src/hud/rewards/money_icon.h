// Shows what a monster drops as icons that fly to the top bar, and has it credited to the profile: see
// FlyingReward. If there is no icon to carry a reward, it is credited at once. SceneHUD owns this.
#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/scene/ref.h"
#include "entities/fight_hud.h"

namespace game {

class BaseUI;

class MoneyIcon {
 public:
  // The icons of the top bar at which rewards arrive.
  struct Counters {
    engine::ObjectRef gold{}, emblems{}, horns{};
  };
  struct Hooks {
    std::function<Counters()> counters = [] { return Counters{}; };
    std::function<void(std::string_view sprite, int amount)> hornsCredited = [](std::string_view, int) {};
  };
  Hooks hooks;

  // One icon carries the whole amount of each currency. Others fly with it, the more the higher the monster's
  // rank.
  void PushMoneyIcons(int gold, int emblems, engine::Vec3 from, ResActorType rank);
  void PushHorns(HornType type, int amount, engine::Vec3 from);

 private:
  void PushMoney(engine::Vec3 from, const engine::ObjectRef& counter, std::string_view sprite,
                 std::function<void()> credit);
  int GetPushIndex(const BaseUI& icon);

  std::vector<int> pushAnimations_;  // the clips that the current drop has used, in ascending order
};

}  // namespace game
