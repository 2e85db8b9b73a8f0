// The game's name, for everyone who shows it or names a folder after it.
#pragma once

namespace game {

inline constexpr const char* title = "Tinwood";

}  // namespace game
