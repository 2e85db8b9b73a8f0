// Collects what stands in the world for one picture and hands it on in the right order: first the room, then what
// lies flat on the floor, then everything upright from far to near, then what glows or hangs in the air above all.
// Whoever draws in the world adds his triangles here, in world space. Memory is kept from frame to frame.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/draw/draw_list.h"
#include "engine/world/atmosphere.h"
#include "engine/world/view.h"

namespace engine {

enum class WorldLayer : std::uint8_t { Room, Floor, Upright, Air };

class RenderQueue {
 public:
  void begin(const View& view, const Atmosphere& air = {});
  const View& view() const { return view_; }

  // `at`: the place that decides what stands before what within a layer: the feet of a figure. In the room's layer
  // things are drawn as they come.
  void add(WorldLayer layer, Vec3 at, const DrawState& state, std::span<const Vertex> vertices,
           std::span<const std::uint32_t> indices);

  void finish(DrawList& list);

 private:
  struct Piece {
    WorldLayer layer{};
    float distance = 0;
    std::uint32_t order = 0;  // what came first is drawn first where distances are equal
    DrawState state;
    std::uint32_t firstVertex = 0, vertexCount = 0;
    std::uint32_t firstIndex = 0, indexCount = 0;
  };
  void addHaze(const Piece& piece);  // before a figure

  View view_;
  Atmosphere air_;
  std::vector<Piece> pieces_;
  std::vector<Vertex> vertices_;
  std::vector<std::uint32_t> indices_;
};

}  // namespace engine
