/*
 * Enters the five panel components of a run in the given registry, each under a string equal to
 * its class name; a further panel needs its own line here.
 */
#include "screens/run/run_types.h"

#include "engine/scene/component_type.h"
#include "screens/run/chapter_state_panel.h"
#include "screens/run/debug_panel.h"
#include "screens/run/main_middle_group.h"
#include "screens/run/scene_interaction_panel.h"
#include "screens/run/sight_tip_panel.h"

namespace game {

void addRunTypes(engine::ComponentTypes& types) {
  types.add<ChapterStatePanel>("ChapterStatePanel");
  types.add<DebugPanel>("DebugPanel");
  types.add<MainMiddleGroup>("MainMiddleGroup");
  types.add<SceneInteractionPanel>("SceneInteractionPanel");
  types.add<SightTipPanel>("SightTipPanel");
}

}  // namespace game
