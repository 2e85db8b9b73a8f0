// What a victory hands on to the screens that follow it. Owned by the running game.
#pragma once

#include <vector>

#include "framework/current.h"
#include "progression/rogue_card_display.h"

namespace game {

struct UIContentManager : Current<UIContentManager> {
  int PreMaxStageID = -1;                         // the highest chapter before the last victory
  std::vector<RogueCardDisplay> CardDisplayList;  // the cards that this victory has made available
};

}  // namespace game
