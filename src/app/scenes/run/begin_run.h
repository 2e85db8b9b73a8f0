// Starts a run as the list of chapters does, but for free, and wherever the game is.
#pragma once

namespace game {

class GameCore;

void beginRun(GameCore& game, int chapter);

}  // namespace game
