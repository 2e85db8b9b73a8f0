// Builds the triangles of a ParticleSystem. It only reads the system, so the same system can be drawn in the world
// or, with an identity camera rotation, on a canvas.
#pragma once

#include "engine/particles/sprite_atlas.h"

namespace engine {

class ParticleSystem;
struct Mesh;

void addParticles(Mesh& mesh, const ParticleSystem& system, Quat cameraRotation, const SpriteAtlas::Cell& cell);

}  // namespace engine
