#include "app/types.h"

#include "app/scenes/panel_scene.h"
#include "app/scenes/widget_scene.h"
#include "engine/scene/component_type.h"
#include "entities/types.h"
#include "hud/types.h"
#include "presentation/types.h"
#include "screens/types.h"
#include "ui/types.h"
#include "world/types.h"

namespace game {

void addGameTypes(engine::ComponentTypes& types) {
  if (types.find("BaseUI")) return;  // A test scene may create a game, which calls this again.
  addPresentationTypes(types);
  addUiTypes(types);
  addEntityTypes(types);
  addWorldTypes(types);
  addHudTypes(types);
  addScreenTypes(types);
  addPanelSceneTypes(types);
  addWidgetSceneTypes(types);
}

}  // namespace game
