// The handle by which an agent of the Simulator is remembered across frames.
#pragma once

#include "engine/core/slot_map.h"

namespace game {

struct Agent;
using AgentId = engine::Handle<Agent>;  // the handle of a removed agent resolves to null

}  // namespace game
