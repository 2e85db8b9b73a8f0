#include <cstdio>

#include "app/options.h"
#include "app/run.h"
#include "tools/tool_scenes.h"
#include "tools/views/entity_views.h"

int main(int argc, char** argv) {
  std::string problem;
  const game::Options options = game::readOptions(argc, argv, problem);
  if (!problem.empty()) {
    std::fprintf(stderr, "%s\n", problem.c_str());
    return 2;
  }
  if (options.help) {
    std::printf("%s", game::describeOptions().c_str());
    return 0;
  }
  return game::run(options, {game::toolScenes(), game::addDebugViews});
}
