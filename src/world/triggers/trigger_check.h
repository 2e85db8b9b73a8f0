// The content check of triggers. It finds bad parameters and expressions, unknown names of triggers, areas and
// waypoints, and conditions that can never hold.
#pragma once

#include "engine/data/field_type.h"

namespace game {

struct GameTriggerSO;
struct TriggerAssets;
struct TriggerKinds;

// The references of the result are to other content, such as rows of tables. The caller looks them up.
engine::Findings checkTrigger(const GameTriggerSO& so, const TriggerAssets& assets, const TriggerKinds& kinds);

}  // namespace game
