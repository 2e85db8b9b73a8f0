// Geometry for keeping bars and numbers out of each other's way. Boxes are in canvas units.
#pragma once

#include <span>

#include "engine/core/math.h"

namespace game {

engine::Rect boxAround(engine::Vec2 center, engine::Vec2 size);
bool overlaps(engine::Rect a, engine::Rect b);  // an empty box overlaps nothing

// Returns the shortest distance that `box` must move up to overlap none of `taken`.
float liftOver(std::span<const engine::Rect> taken, engine::Rect box);

// Returns `alpha` after `seconds` of fading. It falls much faster than it rises, so that what is in the way goes
// at once and does not flicker.
float fadedTowards(float alpha, float target, float seconds);

}  // namespace game
