// Shows a cooldown and a number of charges on a button. It writes a text only when its digits change. A label or
// an image may be null.
#pragma once

#include <optional>

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class CoolDownFace {
 public:
  // Shows the seconds that are left and their share of `whole`. With none left, the label is empty.
  void showCoolDown(engine::Label* label, engine::Image* fill, float seconds, float whole);
  void showSeconds(engine::Label* label, float seconds);  // with one decimal
  void showCharges(engine::Label* label, int charges);

 private:
  std::optional<long> tenths_;
  std::optional<int> charges_;
};

}  // namespace game
