#pragma once

#include <optional>
#include <string>

#include "engine/core/math.h"

namespace game {

// Names the victory that opens what needs `chapter` as the highest chapter reached. `color` is that of the number.
std::string lockText(int chapter, std::optional<engine::Color> color = std::nullopt);

}  // namespace game
