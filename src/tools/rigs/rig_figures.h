// Figures of the rig tests: how they stand, and what their rig can play.
#pragma once

#include <cstddef>
#include <string_view>

namespace engine {
class Object;
}

namespace game {

class RigAnimationController;

namespace RigFigures {

void faceCamera(engine::Object& figure);  // leans it back, as the game's actors do

std::size_t layerCount(const RigAnimationController& figure);
void play(RigAnimationController& figure, std::string_view node);  // logs a node that the rig doesn't have

}  // namespace RigFigures
}  // namespace game
