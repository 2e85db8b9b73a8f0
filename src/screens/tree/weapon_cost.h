// Shows what unlocking a weapon costs, each currency as "held/cost". Its children are the entries. Each has a
// BaseSlot with an image and a text, and the text's ColorList holds the colours of "enough" and "not enough".
#pragma once

#include <array>
#include <optional>
#include <string_view>

#include "engine/scene/component.h"

namespace game {

// The sprites of the currencies of a price.
inline constexpr std::string_view costSprites[] = {"Slot/Item/rune02", "Slot/Item/debris02", "Slot/Item/debris01"};

class WeaponCost final : public engine::Component {
 public:
  // Returns how much of the last currency that it shows is held, from 0 to 1. It may be called in every frame.
  float show(int weaponID);

 private:
  struct Shown {
    std::array<int, 3> cost{}, held{};
    friend bool operator==(const Shown&, const Shown&) = default;
  };
  void fill(const Shown& now);

  std::optional<Shown> shown_;
};

}  // namespace game
