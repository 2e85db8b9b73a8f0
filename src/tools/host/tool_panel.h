// The plain panel of a tool: a button for each command, and the line that explains the keys.
#pragma once

#include <string_view>

namespace engine {
class Object;
}

namespace game {

class ToolPanel {
 public:
  static void open(engine::Object& tool);

  // Runs a command of the tool, as in "deleteMonsterBatches=0". Returns false if it has none of that name.
  static bool run(engine::Object& tool, std::string_view command);
};

}  // namespace game
