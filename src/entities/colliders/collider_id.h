// The handle by which a collider is remembered across frames.
#pragma once

#include "engine/core/slot_map.h"

namespace game {

class EntityCollider;
using ColliderId = engine::Handle<EntityCollider>;

}  // namespace game
