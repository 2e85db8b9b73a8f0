#include "ui/panels/panel_check.h"

#include <algorithm>

#include "engine/scene/template.h"
#include "ui/panels/base_ui.h"

namespace game {

// A panel with exit actions stays visible, and may keep game time stopped, until its exit clip hides it.
std::string faultOfPanel(const engine::Template& panel) {
  const auto* root = panel.get<BaseUI>();
  if (!root || root->UIExitEventlist.empty()) return {};
  const auto* player = panel.get<engine::ClipPlayer>();
  const auto endsPanel = [](const engine::Clip& clip) {
    return std::ranges::any_of(clip.events, [](const auto& event) { return event.call == "DisableSceneObject"; });
  };
  if (player && std::any_of(player->clips.begin(), player->clips.end(), endsPanel)) return {};
  return "it has exit actions, but no clip that ends in DisableSceneObject: it would never close";
}

}  // namespace game
