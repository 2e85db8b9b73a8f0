// The kinds of what lives in a run. Each kind's runtime ids start at its own base, so that an id tells the kind.
#pragma once

namespace game {

enum class EntityType { Actor = 1, FlyingObject = 2, Interactable = 3, Summon = 4, Emitter = 5 };

}  // namespace game
