// What the profile needs to know about the current run. The profile can't query the layers above it, so the code
// that changes one of these values also writes it to Player::run.
#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct RunState {
  int level = 1;   // from 1
  int levels = 1;  // number of levels in the chapter
  int seed = 0;    // seed of the level's route

  bool isInRoom = false;  // false in a hallway
  bool isInBossRoom = false;
  int room = 0;     // from 0
  int rooms = 1;    // number of rooms in the level
  int batch = 0;    // current monster batch, from 0; -1 before the first one
  int batches = 0;  // number of batches in the room; 0 in a room without combat

  std::vector<int> cards = {};  // ids of the cards held, in their order
  int HP = 0;                   // the hero's current HP

  int stamina = 0;  // what the run has cost, until it begins; if it can't, that is given back

  bool isInLastRoom() const { return isInRoom && level == levels && room + 1 == rooms; }
};

// An exact ratio. Rewards computed from a float would sometimes be one too low.
struct Fraction {
  std::int64_t part = 0;
  std::int64_t total = 1;

  float value() const { return static_cast<float>(part) / static_cast<float>(total); }
};

// Returns the run's progress through its chapter, from 0 to 1.
Fraction progressOf(const RunState& run);

}  // namespace game
