// The colours of the developers' views.
#pragma once

#include "engine/core/math.h"

namespace game::PlainColors {

inline constexpr engine::Color black{0, 0, 0, 1}, red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1},
    yellow{1, 0.92f, 0.016f, 1}, white{1, 1, 1, 1};

}  // namespace game::PlainColors
