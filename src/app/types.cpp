#include "app/types.h"

#include "app/scenes/panel_scene.h"
#include "app/scenes/widget_scene.h"
#include "entities/types.h"
#include "hud/types.h"
#include "presentation/types.h"
#include "ui/types.h"

namespace game {

void addGameTypes(engine::ComponentTypes& types) {
  addPresentationTypes(types);
  addUiTypes(types);
  addEntityTypes(types);
  addHudTypes(types);
  addPanelSceneTypes(types);
  addWidgetSceneTypes(types);
}

}  // namespace game
