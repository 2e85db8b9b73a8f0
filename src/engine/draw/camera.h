// Projections for the game's left-handed world: x right, y up, z away from the camera. OpenGL's view space looks
// the other way; the conversion happens here and nowhere else.
#pragma once

#include "engine/core/math.h"

namespace engine {

// An orthographic projection in canvas units with (0, 0) in the centre. The depth range leaves room for elements
// that rotate about the x or y axis, such as a card that flips.
Mat4 canvasProjection(float width, float height);

// Projects from view space, where the camera looks along +z. `fieldOfView` is vertical, in degrees.
Mat4 perspective(float fieldOfView, float aspect, float nearest, float farthest);

}  // namespace engine
