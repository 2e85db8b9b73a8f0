// Projections for the game's left-handed world: x right, y up, z away from the eye. OpenGL's own space looks the
// other way; the flip happens here and nowhere else.
#pragma once

#include "engine/core/math.h"

namespace engine {

// Canvas units with (0, 0) in the centre. There is room before and behind the canvas for what turns about an
// upright or a level axis, like a card that is turned over.
Mat4 canvasProjection(float width, float height);

// From the space of an eye that looks along +z. `fieldOfView` is the upright one, in degrees.
Mat4 perspective(float fieldOfView, float aspect, float nearest, float farthest);

}  // namespace engine
