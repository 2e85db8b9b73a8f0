// Hands what effects consist of on to the picture of the world, all with pictures from one sheet. Belongs to a
// manager of effects, which has each of its definitions prepared when it is loaded. Its memory is kept.
#pragma once

#include "engine/particles/mesh.h"
#include "engine/particles/paint.h"
#include "engine/particles/picture_sheet.h"
#include "engine/world/world_picture.h"

namespace game {

class EffectPainter {
 public:
  explicit EffectPainter(engine::Assets& assets) : sheet_(assets) {}

  void prepare(engine::Paint& paint) { paint.cell = sheet_.add(paint.picture); }

  // `build(mesh, cell)` adds the triangles; `at` decides what stands before what.
  template <class Build>
  void add(engine::WorldPicture& picture, const engine::Paint& paint, engine::Vec3 at, Build build) {
    const engine::Picture& sheet = sheet_.picture();
    mesh_.clear();
    build(mesh_, sheet_.cell(paint.cell));
    const engine::DrawState state{.picture = &sheet,
                                  .blend = paint.glows ? engine::Blend::Add : engine::Blend::Normal};
    picture.add(paint.layer, at, state, mesh_.vertices, mesh_.indices);
  }

 private:
  engine::PictureSheet sheet_;
  engine::Mesh mesh_;
};

}  // namespace game
