// Remembers which clip something played last and at which end of it it rests, so that it is posed there when it is
// shown again: a panel that was hidden in the middle of its entrance must not come back half clear. Panels,
// buttons, state slots and BaseAnimation have one each. A clip that the player has not, or no player, poses and
// plays nothing.
#pragma once

#include <string>
#include <string_view>

#include "engine/clips/clip_player.h"
#include "engine/data/fields.h"

namespace game {

class ClipMemory {
 public:
  std::string clip;      // none: nothing to remember
  bool reverse = false;  // it rests at the clip's end, not at its start

  // Clips always run forward; `restsAtEnd` only says where it is posed later.
  void play(engine::ClipPlayer* player, std::string_view name, bool restsAtEnd);
  void pose(engine::ClipPlayer* player) const;  // nothing plays afterwards

  static const engine::Fields& fields();
};

}  // namespace game
