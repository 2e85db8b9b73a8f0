#include "screens/types.h"

#include "engine/scene/component_type.h"
#include "screens/controls/control_types.h"
#include "screens/loading/game_loading_panel.h"
#include "screens/loading/game_scene_load_panel.h"
#include "screens/run/scene_interaction_panel.h"

namespace game {

void addScreenTypes(engine::ComponentTypes& types) {
  addControlTypes(types);
  types.add<GameLoadingPanel>("GameLoadingPanel");
  types.add<GameSceneLoadPanel>("GameSceneLoadPanel");
  types.add<SceneInteractionPanel>("SceneInteractionPanel");
}

}  // namespace game
