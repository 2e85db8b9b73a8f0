// Collects the world's triangles for one frame and passes them to a DrawList in drawing order: the room, then what
// lies flat on the ground, then upright things from far to near, then glows and airborne effects on top. Vertices
// are in world space. Memory is reused from frame to frame.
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
  void begin(const View& view, const Atmosphere& atmosphere = {});
  const View& view() const { return view_; }

  // `at` is the position used for depth sorting within a layer, such as an actor's feet. WorldLayer::Room is not
  // sorted, but drawn in the order of the calls.
  void add(WorldLayer layer, Vec3 at, const DrawState& state, std::span<const Vertex> vertices,
           std::span<const std::uint32_t> indices);

  void finish(DrawList& list);

 private:
  struct Piece {
    WorldLayer layer{};
    float distance = 0;
    std::uint32_t order = 0;  // the tie-breaker for equal distances
    DrawState state;
    std::uint32_t firstVertex = 0, vertexCount = 0;
    std::uint32_t firstIndex = 0, indexCount = 0;
  };
  void addHaze(const Piece& piece);  // applies distance fog

  View view_;
  Atmosphere atmosphere_;
  std::vector<Piece> pieces_;
  std::vector<Vertex> vertices_;
  std::vector<std::uint32_t> indices_;
};

}  // namespace engine
