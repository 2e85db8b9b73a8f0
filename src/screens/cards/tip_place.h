// Places the tip of a card in a list.
#pragma once

#include "engine/core/math.h"

namespace engine {
class Object;
}

namespace game {

// Opens the tip from `pixel` towards the middle of `view`, so that it stays on the screen, and then moves it in
// front of everything in `panel`.
void placeTip(engine::Object& tip, engine::Object& view, engine::Vec2 pixel, engine::Object& panel);

}  // namespace game
