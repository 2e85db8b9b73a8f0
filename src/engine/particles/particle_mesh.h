// Particles as triangles: the drawing half of a ParticleSystem. It reads and changes nothing, so the same system
// may be shown in the world or, with an eye that isn't turned, on a canvas.
#pragma once

#include "engine/particles/mesh.h"
#include "engine/particles/particle_system.h"
#include "engine/particles/sprite_atlas.h"

namespace engine {

// `eye`: how the one who looks is turned.
void addParticles(Mesh& mesh, const ParticleSystem& system, Quat eye, const SpriteAtlas::Cell& cell);

}  // namespace engine
