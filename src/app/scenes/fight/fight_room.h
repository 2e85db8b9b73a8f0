// One room of the glasshouse to fight in: what is seen of it, and what can be walked on. Rooms of a real route are
// made by the stage.
#pragma once

#include "engine/core/math.h"

namespace engine {
class Engine;
}

namespace game::FightRoom {

inline constexpr engine::Vec2 size{9, 17};  // that can be walked on, along x and z
inline constexpr engine::Vec3 center{0, 0, -0.5f};
inline constexpr engine::Vec3 entrance{0, 0, -6};

void build(engine::Engine& engine);

}  // namespace game::FightRoom
