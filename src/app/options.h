// What was asked for on the command line. The switches are for developers, tests and pictures: a player needs
// none.
#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>

namespace game {

struct Options {
  bool headless = false;              // no window, no sound, fixed steps as fast as they go
  int frames = 0;                     // end after so many; 0: never
  std::optional<std::uint64_t> seed;  // of the global random source
  std::filesystem::path save;         // the writable folder; empty: the player's own, or a fresh one headless
  int shotFrame = 0;                  // draw this frame to `shotFile`, without a display; 0: none
  std::filesystem::path shotFile;
  bool times = false;  // draw every frame without a display, and say how long they took
  int width = 540;
  int height = 960;
  std::filesystem::path events;  // analytics as JSON lines
  std::string scene;             // a test scene in place of the game
  std::string language;          // "en"
  bool help = false;
};

// What is wrong with the switches stands in `problem`, in one sentence; the options are then of no use.
Options readOptions(int argc, const char* const* argv, std::string& problem);

std::string describeOptions();

}  // namespace game
