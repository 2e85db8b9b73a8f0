// Hands what effects consist of on to the picture of the world, all with pictures from one sheet. Belongs to a
// manager of effects, which has each of its definitions prepared when it is loaded, and begins it for each
// picture. Its memory is kept.
#pragma once

#include "engine/particles/material.h"
#include "engine/particles/mesh.h"
#include "engine/particles/sprite_atlas.h"
#include "engine/world/render_queue.h"

namespace game {

class EffectBatcher {
 public:
  explicit EffectBatcher(engine::Assets& assets) : sheet_(assets) {}

  void prepare(engine::Material& paint) { paint.cell = sheet_.add(paint.picture); }

  // False as long as the pictures can't be read. The first time takes a moment: it should not be that of a blow.
  bool begin(engine::RenderQueue& picture) {
    picture_ = &picture;
    return sheet_.picture() != nullptr;
  }
  const engine::View& view() const { return picture_->view(); }

  // `build(mesh, cell)` adds the triangles; `at` decides what stands before what.
  template <class Build>
  void add(const engine::Material& paint, engine::Vec3 at, Build build) {
    mesh_.clear();
    build(mesh_, sheet_.cell(paint.cell));
    const engine::DrawState state{.picture = sheet_.picture(),
                                  .blend = paint.glows ? engine::Blend::Add : engine::Blend::Normal};
    // A step behind the figure that it belongs to.
    picture_->add(paint.layer, at + view().forward() * 0.01f, state, mesh_.vertices, mesh_.indices);
  }

 private:
  engine::SpriteAtlas sheet_;
  engine::Mesh mesh_;
  engine::RenderQueue* picture_ = nullptr;  // of this frame
};

}  // namespace game
