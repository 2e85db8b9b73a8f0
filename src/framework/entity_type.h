// The types of entity in a run. Each type has its own range of runtime ids, so an id identifies the type.
#pragma once

namespace game {

enum class EntityType { Actor = 1, FlyingObject = 2, Interactable = 3, Summon = 4, Emitter = 5 };

}  // namespace game
