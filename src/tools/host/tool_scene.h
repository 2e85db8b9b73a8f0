// The scene of a developer's tool. The tool is a template of the bundle "tools": its components' fields are its
// settings, and their operations its commands. --set changes a field of the template, or a debug switch of
// GameConfig; the commands are buttons at the left edge, and --do runs them one after the other. A line at the
// bottom tells the keys. The profile is a throw-away one.
#pragma once

#include <memory>
#include <string_view>

#include "app/scenes/test_scene.h"

namespace game {

// What a tool runs in.
enum class ToolHost {
  Empty,  // a game without a room
  Room,   // one room, with a hero who stands still: the keys belong to the tool
  Play,   // one room, with a hero who obeys; he walks only while the panel PlayerMove is open
  Game,   // the whole game, in the first room of a run; the tool is created before the run
};

std::unique_ptr<TestScene> openTool(std::string_view templateName, ToolHost host, engine::Engine& engine,
                                    const TestSceneDef& def);

}  // namespace game
