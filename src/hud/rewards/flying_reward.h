// An icon that flies from a dead monster to the top bar, with the reward that it carries. The reward is credited
// exactly once: on arrival, or at once if the icon vanishes earlier, because another drop takes it over, the level
// is cleared or the game ends. It follows game time, and is invisible while that is stopped.
//
// Its BaseSlot holds the flight time (floats 0), the curves for x and y (Curves 0 and 1) and the picture (images
// 0). The curves run from 1, at the monster, to 0, at the counter.
#pragma once

#include <functional>
#include <string_view>

#include "engine/core/math.h"
#include "engine/scene/component.h"
#include "engine/scene/event.h"
#include "engine/scene/ref.h"

namespace game {

class FlyingReward final : public engine::Component {
 public:
  struct Flight {
    engine::Vec3 from{0, 0, 0};
    engine::ObjectRef counter{};  // while it is not on the screen, the icon flies to the top edge
    std::string_view sprite{};
    std::string_view sound{};  // played on arrival; a literal, or empty for none
    int clip = 0;              // the index of the clip with which it pops up
    std::function<void()> credit{};
  };

  void fly(Flight flight);

  void created() override;
  void frame() override { followGameTime(); }
  void hidden() override { pay(); }

 private:
  void followGameTime();
  void arrive();
  void pay();

  std::function<void()> credit_;
  std::string_view sound_;
  engine::Event arrived_;
};

}  // namespace game
