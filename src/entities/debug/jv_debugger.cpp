/*
 * Forwards debug requests to the gizmos component or the label callback. Circles requested before
 * Initialize() has added the component are dropped.
 */
#include "entities/debug/jv_debugger.h"

#include "engine/scene/object.h"
#include "entities/debug/jv_gizmos.h"

namespace game {

void JVDebugger::Initialize(engine::Object& entryGO) { gizmos_ = &entryGO.add<JVGizmos>(); }

void JVDebugger::AddGizmosCycleStruct(engine::Vec3 pos, float radius) {
  if (gizmos_) gizmos_->AddGizmosCycleStruct(pos, radius);
}

void JVDebugger::CreateAllNodeHelpBoxes() const {
  if (createNodeHelpBoxes) createNodeHelpBoxes();
}

}  // namespace game
