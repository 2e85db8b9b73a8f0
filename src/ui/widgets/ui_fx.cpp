/*
 * Simulates particle emitters and turns them into canvas geometry. Play() makes one system for
 * each emitter, lateFrame() advances them until all are dead, and build() writes their particles
 * to the mesh. An empty systems_ means that nothing is playing, and the methods that change what
 * is drawn call markChanged() afterwards.
 */
#include "ui/widgets/ui_fx.h"

#include <algorithm>

#include "engine/canvas/canvas_tools.h"
#include "engine/data/fields.h"
#include "engine/draw/bitmap.h"
#include "engine/particles/particle_mesh.h"
#include "engine/scene/component_type.h"
#include "engine/scene/scene.h"

namespace game {

void UIFX::Play() {
  // The seed only has to differ between the emitters: nobody compares two flashes.
  systems_.clear();
  systems_.reserve(particles.size());
  // The size is read after the new system was added, so the seeds are 1, 2, 3 and so on.
  for (const engine::ParticleDef& def : particles) systems_.emplace_back(def).restart(systems_.size());
  markChanged();
}

void UIFX::Stop() {
  if (systems_.empty()) return;
  systems_.clear();
  markChanged();
}

bool UIFX::isPlaying() const { return !systems_.empty(); }

void UIFX::setSprite(std::string_view sprite) {
  if (!particles.empty()) particles.front().sprite = sprite;
  markChanged();
}

// Stop() also clears systems left over from before the widget was hidden, which would otherwise go
// on from where they were.
void UIFX::shown() { playsWhenShown ? Play() : Stop(); }

void UIFX::lateFrame() {
  if (systems_.empty()) return;
  for (engine::ParticleSystem& system : systems_) system.advance(scene().frameTime(), engine::Mat4(1));
  // An emitter that ends early waits for the others. The mark below also follows the clearing, so
  // the last particles don't stay in the mesh.
  if (std::ranges::all_of(systems_, &engine::ParticleSystem::isDead)) systems_.clear();
  markChanged();
}

void UIFX::build(engine::GraphicMesh& mesh, engine::Rect, float, const engine::CanvasTools& tools) const {
  for (const engine::ParticleSystem& system : systems_) {
    const engine::ParticleDef& def = system.def();
    const auto bitmap = def.sprite.empty() ? nullptr : tools.sprite(def.sprite);
    // An emitter with no sprite name is drawn without a texture, but one whose named sprite isn't
    // found is left out of this build.
    if (system.particles().empty() || (!bitmap && !def.sprite.empty())) continue;
    // A bitmap of 128 by 64 gives 2; without a bitmap the particles are square.
    const float aspect =
        bitmap && bitmap->height > 0 ? static_cast<float>(bitmap->width) / static_cast<float>(bitmap->height) : 1;
    scratch_.clear();
    engine::addParticles(scratch_, system, engine::identityRotation, {.uv = {0, 0, 1, 1}, .aspect = aspect});
    mesh.begin({.texture = bitmap.get(), .blend = def.glows ? engine::Blend::Add : engine::Blend::Normal});
    // Only x and y are used. With unit 100, a vertex at 0.5 lands 50 canvas units from the pivot.
    for (const engine::Vertex& vertex : scratch_.vertices)
      mesh.addVertex(engine::Vec2(vertex.position) * unit, vertex.uv, vertex.color);
    mesh.indices.insert(mesh.indices.end(), scratch_.indices.begin(), scratch_.indices.end());
  }
}

const engine::Fields& UIFX::fields() {
  static const engine::Fields list = engine::Fields::of<UIFX>(
      engine::Graphic::fields(),
      {
          {"particles", &UIFX::particles, "the emitters, as in an effect; their `follows` has no effect"},
          {"unit", &UIFX::unit, "the canvas units of one of the emitters' units", {.min = 0.01}},
          {"playsWhenShown", &UIFX::playsWhenShown, "it starts by itself whenever it is shown"},
      });
  return list;
}

std::span<const engine::Operation> UIFX::operations() {
  static constexpr engine::Operation list[] = {
      {"Play", engine::call<&UIFX::Play>},
      {"Stop", engine::call<&UIFX::Stop>},
  };
  return list;
}

}  // namespace game
