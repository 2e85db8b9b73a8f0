// What developers see over the world: whoever has something to show adds a function, which is called each time
// that the world is drawn. It tests its own switch (see GameConfig) and draws nothing for players. Owned by the
// Diorama.
#pragma once

#include "engine/core/callbacks.h"
#include "framework/current.h"

namespace engine {
class Gizmos;
}

namespace game {

class Overlay : public Current<Overlay> {
 public:
  Overlay() = default;
  engine::Callbacks<engine::Gizmos&> drawn;
};

}  // namespace game
