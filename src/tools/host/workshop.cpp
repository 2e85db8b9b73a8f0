#include "tools/host/workshop.h"

#include <vector>

#include "app/game_core.h"
#include "engine/engine.h"
#include "tools/types.h"

namespace game {

const engine::Input& Workshop::input() const { return engine.input; }

std::shared_ptr<const engine::Template> Workshop::findTemplate(std::string_view name) const {
  return engine.templates.find(toolBundle, name);
}

std::optional<engine::Vec3> Workshop::groundUnderMouse() const {
  constexpr float reach = 5000;
  return game.world.camera.view().groundAt(engine.input.mousePosition(), reach);
}

bool Workshop::isWorldClicked() const {
  for (const engine::InputEvent& event : engine.input.events()) {
    if (event.kind != engine::InputEvent::Kind::PointerDown) continue;
    std::vector<engine::CanvasHit> hits;
    engine.canvas.hits(event.position, hits);
    if (hits.empty()) return true;
  }
  return false;
}

}  // namespace game
