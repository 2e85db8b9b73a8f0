// What tools use of the engine and the running game. It exists while a tool's scene is open.
#pragma once

#include <memory>
#include <optional>
#include <string_view>

#include "engine/core/math.h"
#include "framework/current.h"

namespace engine {
class Engine;
class Input;
class Template;
}  // namespace engine

namespace game {

class GameCore;

class Workshop : public Current<Workshop> {
 public:
  Workshop(engine::Engine& itsEngine, GameCore& itsGame) : engine(itsEngine), game(itsGame) {}

  engine::Engine& engine;
  GameCore& game;

  const engine::Input& input() const;
  std::shared_ptr<const engine::Template> findTemplate(std::string_view name) const;  // of the bundle "tools"

  // Where the mouse points at the ground, up to 5000 units away.
  std::optional<engine::Vec3> groundUnderMouse() const;
  // Whether the left button went down in this frame, and on no button of the canvas.
  bool isWorldClicked() const;
};

}  // namespace game
