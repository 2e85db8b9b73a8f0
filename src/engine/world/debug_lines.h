// Lines for developers: what the rules reckon with, shown in the world above all else. They are equally wide on
// the screen, however far away.
#pragma once

#include "engine/world/render_queue.h"

namespace engine {

void addDebugLine(RenderQueue& picture, Vec3 from, Vec3 to, Color color);

}  // namespace engine
