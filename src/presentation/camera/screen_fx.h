// What can cover the whole screen for a while: the rows of ResUIScreenEffect, by their ids.
#pragma once

namespace game {

enum class ScreenFX { None = 0, Dying = 1, Sprint = 2 };

}  // namespace game
