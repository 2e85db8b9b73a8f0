// The build runs this program on the built content: check_content FOLDER

#include <cstdio>

#include "app/content/content_check.h"
#include "app/content/unused_kinds.h"
#include "app/types.h"
#include "engine/engine.h"
#include "tools/types.h"

int main(int argc, char** argv) {
  if (argc != 2) return std::fprintf(stderr, "check_content FOLDER\n"), 2;
  engine::Engine engine({.content = argv[1]});
  game::addGameTypes(engine.types);
  game::addToolTypes(engine.types);
  const auto lines = game::checkContent(engine, {game::toolBundle});
  for (const std::string& line : lines) std::fprintf(stderr, "%s\n", line.c_str());
  if (!lines.empty()) return 1;
  for (const std::string& line : game::unusedKinds(engine)) std::printf("note: %s\n", line.c_str());
  return 0;
}
