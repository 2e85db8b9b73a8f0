// The full-screen overlay effects. The values are the ids of ResUIScreenEffect rows.
#pragma once

namespace game {

enum class ScreenFX { None = 0, Dying = 1, Sprint = 2 };

}  // namespace game
