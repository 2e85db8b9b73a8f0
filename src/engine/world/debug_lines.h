// Debug lines, which show gameplay geometry on top of the world. Their width on the screen is the same at any
// distance.
#pragma once

#include "engine/core/math.h"

namespace engine {

class RenderQueue;

void addDebugLine(RenderQueue& queue, Vec3 from, Vec3 to, Color color);

}  // namespace engine
