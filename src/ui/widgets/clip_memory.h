// Remembers the last clip that a widget played and at which end of it the widget rests, so that it can be posed
// there when it is shown again. For example, a panel that was hidden while fading in must not come back half
// transparent. Panels, buttons, state slots and BaseAnimation each have one. If the ClipPlayer is null or lacks
// the clip, nothing is played or posed.
#pragma once

#include <string>
#include <string_view>

#include "engine/data/fields_fwd.h"

namespace engine {
class ClipPlayer;
}

namespace game {

class ClipMemory {
 public:
  std::string clip;      // empty if there is nothing to remember
  bool reverse = false;  // it rests at the clip's end, not at its start

  // Clips always play forward; `restsAtEnd` only selects the later pose.
  void play(engine::ClipPlayer* player, std::string_view name, bool restsAtEnd);
  void pose(engine::ClipPlayer* player) const;    // also stops the ClipPlayer
  void sample(engine::ClipPlayer* player) const;  // poses it, but a running clip goes on

  static const engine::Fields& fields();
};

}  // namespace game
