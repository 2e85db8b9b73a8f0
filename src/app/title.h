// The game's name, for the window title and the save folder.
#pragma once

namespace game {

inline constexpr const char* title = "Tinwood";

}  // namespace game
