// Builds one glasshouse room to fight in: its scenery and its navigation grid. The rooms of a real run are built
// by the stage.
#pragma once

#include "engine/core/math.h"

namespace engine {
class Engine;
}

namespace game::FightRoom {

inline constexpr engine::Vec2 size{8, 17};  // the walkable area, along x and z
inline constexpr engine::Vec3 center{0, 0, -0.5f};
inline constexpr engine::Vec3 entrance{0, 0, -6};

void build(engine::Engine& engine);

}  // namespace game::FightRoom
