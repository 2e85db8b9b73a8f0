// Writes the reference of all content keys, or checks that it is up to date: content_keys [--check] FILE

#include <cstdio>
#include <fstream>
#include <sstream>
#include <string>
#include <string_view>

#include "app/reference/content_keys.h"
#include "app/types.h"
#include "engine/engine.h"
#include "tools/types.h"

// Exits with 0 on success, 1 if the page is out of date or can't be written, and 2 on wrong usage.
int main(int argc, char** argv) {
  const bool checks = argc > 1 && std::string_view(argv[1]) == "--check";
  if (argc != (checks ? 3 : 2)) return std::fprintf(stderr, "content_keys [--check] FILE\n"), 2;
  const char* const path = argv[argc - 1];

  engine::Engine engine({});
  game::addGameTypes(engine.types);
  game::addToolTypes(engine.types);
  const std::string page = game::contentKeysPage(engine.types);

  if (checks) {
    std::ostringstream stored;
    // A file that can't be opened reads as empty and so counts as out of date.
    stored << std::ifstream(path).rdbuf();
    if (stored.str() == page) return 0;
    std::fprintf(stderr, "%s is out of date. Run scripts/content-keys and commit the result.\n", path);
    return 1;
  }
  // The flush comes before the test, so that a failed write shows in the stream's state.
  if (std::ofstream(path) << page << std::flush) return 0;
  std::fprintf(stderr, "%s can't be written\n", path);
  return 1;
}
