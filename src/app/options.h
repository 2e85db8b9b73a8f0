// The command-line options. They are for developers, tests and screenshots; a player needs none.
#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "app/scenes/run/run_def.h"
#include "app/setting.h"

namespace game {

struct Options {
  bool headless = false;              // no window, no sound, fixed steps as fast as possible
  int frames = 0;                     // exit after this many frames; 0 for never
  std::optional<std::uint64_t> seed;  // of the global random source
  // the save folder; if empty, the player's own, or a temporary one when headless
  std::filesystem::path save;
  int shotFrame = 0;  // draw this frame to `shotFile`, without a display; 0 for none
  std::filesystem::path shotFile;
  bool times = false;  // draw every frame without a display, and print the frame times
  int width = 540;
  int height = 960;
  std::filesystem::path events;       // analytics as JSON lines
  std::string scene;                  // a test scene to show instead of the game
  int monster = 0;                    // the only enemy in the fight scenes; 0 for their waves
  RunDef run;                         // for the scene "run"
  std::string show;                   // the part of that scene to show alone
  std::vector<Setting> settings;      // of a tool, or debug switches of GameConfig
  std::vector<std::string> commands;  // of a tool, run one after the other
  std::string language;               // "en"
  bool help = false;
};

// On an error, sets `problem` to one sentence; the returned options are then invalid.
Options readOptions(int argc, const char* const* argv, std::string& problem);

std::string describeOptions();

}  // namespace game
