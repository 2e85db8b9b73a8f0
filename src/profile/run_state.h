// What the profile must know of the run that is being played. It can't ask: whoever changes one of these writes it
// here, in Player::run.
#pragma once

#include <vector>

namespace game {

struct RunState {
  int level = 1;   // from 1
  int levels = 1;  // of the chapter
  int seed = 0;    // of the level's route

  bool isInRoom = false;  // and not in a hallway
  int room = 0;           // from 0
  int rooms = 1;          // of the level
  int batch = 0;          // of monsters, from 0; -1 before the first one
  int batches = 0;        // of the room; 0 where nobody fights

  std::vector<int> cards = {};  // ids of those held, in their order
  int HP = 0;                   // of the player's actor
};

// How far the run is through its chapter, from 0 to 1.
float progressOf(const RunState& run);

}  // namespace game
