#include "screens/loading/loading_types.h"

#include "engine/scene/component_type.h"
#include "screens/loading/game_loading_panel.h"
#include "screens/loading/game_scene_load_panel.h"

namespace game {

void addLoadingTypes(engine::ComponentTypes& types) {
  types.add<GameLoadingPanel>("GameLoadingPanel");
  types.add<GameSceneLoadPanel>("GameSceneLoadPanel");
}

}  // namespace game
