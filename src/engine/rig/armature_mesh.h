// Builds the triangles of an Armature, all textured from its one page. For the edge light (rim light), the
// armature is drawn twice more behind itself, each time in a solid colour and slightly offset. Keep one mesh and
// rebuild it for each armature in each frame, so that its memory is reused.
#pragma once

#include <span>
#include <vector>

#include "engine/draw/draw_list.h"
#include "engine/rig/armature_data.h"

namespace engine {

class Armature;

// The moon is to the left, and the lamps are above and to the right. Offsets are pixels of a screen 1080 wide.
// They are a little larger than the visible rim, because the sprites' soft shadows cover part of it.
struct EdgeLight {
  struct Side {
    Color color;
    Vec2 shift{0, 0};
  };
  Side moon{{0.62f, 0.87f, 0.95f, 1}, {-2.6f, 0}};
  Side lamp{{1, 0.83f, 0.55f, 1}, {1.8f, 2.4f}};
};

// Where an armature is drawn. `x` and `y` are its local axes; `right` and `up` are one pixel of a screen 1080
// wide.
struct RigPlane {
  Vec3 origin{0, 0, 0};
  Vec3 x{1, 0, 0}, y{0, 1, 0};
  Vec3 right{0.01f, 0, 0}, up{0, 0.01f, 0};
};

class ArmatureMesh {
 public:
  void build(const Armature& armature, const RigPlane& plane, const EdgeLight& light);
  // Builds it without edge light and tint, under an overlay of this colour.
  void buildDulled(const Armature& armature, const RigPlane& plane, Color overlay, float opacity);
  // Builds a translucent copy for Stencil::Mark. Its pieces come from front to back, so that each pixel shows only
  // the foremost. At the opacity 0 it only marks.
  void buildGhost(const Armature& armature, const RigPlane& plane, float opacity);
  // Builds a silhouette that is `width` larger all round, in pixels of a screen 1080 wide. With Stencil::Unmarked,
  // after the ghost, only its contour remains. A transparent one serves Stencil::Mark as a mask.
  void buildContour(const Armature& armature, const RigPlane& plane, Color color, float width);
  // The same at a third of the cost, but thinner along hollow edges. That is good enough for a dark backing.
  void buildRoughContour(const Armature& armature, const RigPlane& plane, Color color, float width);
  std::span<const Vertex> vertices() const { return vertices_; }
  std::span<const std::uint32_t> indices() const { return indices_; }

 private:
  void addSilhouette(const Armature& armature, RigPlane plane, Color color, Vec2 shift, float growth = 0);
  void addPiece(const Armature& armature, std::size_t slot, Outline ArmatureData::Display::*shape,
                const RigPlane& plane, Color color, std::uint32_t over, float growth = 0);

  std::vector<Vertex> vertices_;
  std::vector<std::uint32_t> indices_;
};

}  // namespace engine
