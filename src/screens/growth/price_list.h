// Shows a price in emblems and horns, each currency as "owned/needed". Its children are the entries, each with a
// BaseSlot: image 0 is the currency, and text 0 has a BaseText with the colours of enough and too little.
#pragma once

#include <cstddef>
#include <optional>
#include <string>

#include "engine/scene/component.h"
#include "profile/player_res.h"

namespace game {

std::string spriteOfCurrency(std::size_t kind);  // by its index in a Price

class PriceList final : public engine::Component {
 public:
  // Leaves out what isn't needed. Returns how much of the last currency is owned, from 0 to 1. It may be called in
  // every frame.
  float show(const Price& price);

 private:
  struct Shown {
    Price needed{}, owned{};
    friend bool operator==(const Shown&, const Shown&) = default;
  };
  void fill(const Shown& now) const;

  std::optional<Shown> shown_;
};

}  // namespace game
