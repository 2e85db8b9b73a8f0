// The game's sounds by the names of their table rows: any number of effects at once, one piece of music. Owned by
// the game's context; asked from everywhere.
#pragma once

#include <string_view>

#include "engine/sound/mixer.h"
#include "framework/current.h"

namespace game {

class AudioManager : public Current<AudioManager> {
 public:
  // No handle when nothing was played: an empty name is silence, an unknown one is logged.
  engine::VoiceId PlaySound(std::string_view name);
};

}  // namespace game
