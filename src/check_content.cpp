// The build runs this program on the built content, in the project's folder: check_content FOLDER
// With --unused, it also lists what the game implements and no content uses.

#include <cstdio>
#include <string_view>

#include "app/content/content_check.h"
#include "app/content/source_places.h"
#include "app/content/unused_kinds.h"
#include "app/types.h"
#include "engine/engine.h"
#include "tools/types.h"

int main(int argc, char** argv) {
  const bool listsUnused = argc == 3 && std::string_view(argv[2]) == "--unused";
  if (argc != 2 && !listsUnused) return std::fprintf(stderr, "check_content FOLDER [--unused]\n"), 2;
  engine::Engine engine({.content = argv[1]});
  game::addGameTypes(engine.types);
  game::addToolTypes(engine.types);
  if (const auto faults = game::checkContent(engine, {game::toolBundle}); !faults.empty()) {
    for (const std::string& line : game::placedInSources(faults, engine.assets, "content"))
      std::fprintf(stderr, "%s\n", line.c_str());
    return 1;
  }
  if (listsUnused)
    for (const std::string& line : game::unusedKinds(engine)) std::printf("%s\n", line.c_str());
  return 0;
}
