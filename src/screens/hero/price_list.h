// Shows a price in emblems and horns, each currency as "owned/needed". Its children are the entries, each with a
// BaseSlot: image 0 is the currency, and text 0 has a BaseText with the colours of enough and too little.
#pragma once

#include "engine/scene/component.h"
#include "profile/player_res.h"

namespace game {

class PriceList final : public engine::Component {
 public:
  void show(const Price& price) const;  // leaves out what isn't needed
};

}  // namespace game
