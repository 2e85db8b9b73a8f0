// Submits the meshes of effects to the RenderQueue, all textured from one SpriteAtlas. It is owned by an effect
// manager, which calls prepare() for each material when loading and begin() in each frame. Its memory is reused.
#pragma once

#include <utility>

#include "engine/particles/material.h"
#include "engine/particles/mesh.h"
#include "engine/particles/sprite_atlas.h"
#include "engine/world/upload_early.h"

namespace engine {
class Assets;
}

namespace game {

class EffectBatcher {
 public:
  explicit EffectBatcher(engine::Assets& assets) : atlas_(assets) {}

  void prepare(engine::Material& material) {
    material.cell = atlas_.add(material.sprite);
    isUploaded_ = false;
  }

  // Returns false while the sprites can't be loaded. The first successful call packs and uploads the atlas. That
  // is slow, so it should not wait for the first hit of a fight.
  bool begin(engine::RenderQueue& queue) {
    queue_ = &queue;
    if (!atlas_.texture()) return false;
    if (!std::exchange(isUploaded_, true)) engine::uploadEarly(atlas_.texture(), queue);
    return true;
  }
  const engine::View& view() const { return queue_->view(); }

  float opacity = 1;  // of what is added next

  // `build(mesh, cell)` adds the triangles; `at` is the position used for depth sorting.
  template <class Build>
  void add(const engine::Material& material, engine::Vec3 at, Build build) {
    mesh_.clear();
    build(mesh_, atlas_.cell(material.cell));
    const engine::DrawState state{.texture = atlas_.texture(),
                                  .blend = material.glows ? engine::Blend::Add : engine::Blend::Normal};
    submit(material.layer, at, state);
  }

  // The same for `build(mesh)`, whose triangles have only colours. They cost a software renderer half as much.
  template <class Build>
  void addUntextured(engine::WorldLayer layer, engine::Vec3 at, Build build) {
    mesh_.clear();
    build(mesh_);
    submit(layer, at, {});
  }

 private:
  // Sorts the effect just behind the actor that it belongs to.
  void submit(engine::WorldLayer layer, engine::Vec3 at, const engine::DrawState& state) {
    if (opacity < 1)
      for (engine::Vertex& vertex : mesh_.vertices) {
        const auto alpha = static_cast<std::uint32_t>(static_cast<float>(vertex.color >> 24) * opacity);
        vertex.color = (vertex.color & 0xFFFFFF) | alpha << 24;
      }
    queue_->add(layer, at + view().forward() * 0.01f, state, mesh_.vertices, mesh_.indices);
  }

  engine::SpriteAtlas atlas_;
  bool isUploaded_ = false;
  engine::Mesh mesh_;
  engine::RenderQueue* queue_ = nullptr;  // of the current frame
};

}  // namespace game
