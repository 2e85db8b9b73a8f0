// The pieces of a puppet as triangles, all from its one page. The light behind it is made of the puppet itself: it
// stands twice more behind itself, each time in one colour and moved a little, so that an edge of it shows. Its
// memory is kept: keep the mesh, and build it anew for each puppet of each frame.
#pragma once

#include <span>
#include <vector>

#include "engine/draw/draw_list.h"
#include "engine/rig/armature.h"

namespace engine {

// The moon stands at the left, the lamps above and to the right. Lengths are units of a picture 1080 wide. They
// are a little longer than what is seen of them: the pieces throw soft shadows on their light.
struct EdgeLight {
  struct Side {
    Color color;
    Vec2 shift{0, 0};
  };
  Side moon{{0.62f, 0.87f, 0.95f, 1}, {-2.6f, 0}};
  Side lamp{{1, 0.83f, 0.55f, 1}, {1.8f, 2.4f}};
};

// Where a puppet is drawn: what a world unit of its own space is there, and a unit of a picture 1080 wide.
struct RigPlane {
  Vec3 origin{0, 0, 0};
  Vec3 x{1, 0, 0}, y{0, 1, 0};
  Vec3 right{0.01f, 0, 0}, up{0, 0.01f, 0};
};

class ArmatureMesh {
 public:
  void build(const Armature& armature, const RigPlane& plane, const EdgeLight& light);
  std::span<const Vertex> vertices() const { return vertices_; }
  std::span<const std::uint32_t> indices() const { return indices_; }

 private:
  void addPiece(const Armature& armature, std::size_t slot, Outline ArmatureData::Display::*shape,
                const RigPlane& plane, Color color, std::uint32_t over);

  std::vector<Vertex> vertices_;
  std::vector<std::uint32_t> indices_;
};

}  // namespace engine
