#include "screens/tutorial/tutorial_types.h"

#include "engine/scene/component_type.h"
#include "screens/tutorial/guide_click_target_comp.h"
#include "screens/tutorial/guide_click_target_comp_injector.h"
#include "screens/tutorial/guide_finger.h"
#include "screens/tutorial/guide_mask.h"
#include "screens/tutorial/guide_panel.h"
#include "screens/tutorial/guide_permanent_panel.h"
#include "screens/tutorial/guide_text.h"

namespace game {

void addTutorialTypes(engine::ComponentTypes& types) {
  types.add<GuideClickTargetComp>("GuideClickTargetComp");
  types.add<GuideClickTargetCompInjector>("GuideClickTargetCompInjector");
  types.add<GuideFinger>("GuideFinger");
  types.add<GuideFingerPointer>("GuideFingerPointer");
  types.add<GuideMask>("GuideMask");
  types.add<GuideMaskEventHandler>("GuideMaskEventHandler");
  types.add<GuidePanel>("GuidePanel");
  types.add<GuidePermanentPanel>("GuidePermanentPanel");
  types.add<GuideText>("GuideText");
}

}  // namespace game
