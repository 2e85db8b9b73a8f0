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
  enum class PieceId : std::uint32_t { None = ~0u };  // valid until finish()

  void begin(const View& view, const Atmosphere& atmosphere = {});
  const View& view() const { return view_; }

  // `at` is the position used for depth sorting within a layer, such as an actor's feet. WorldLayer::Room is not
  // sorted, but drawn in the order of the calls. Returns None if there are no triangles.
  PieceId add(WorldLayer layer, Vec3 at, const DrawState& state, std::span<const Vertex> vertices,
              std::span<const std::uint32_t> indices);

  // These are for upright pieces with normal blending, which hide what is behind them.
  Rect bulkOf(PieceId id) const { return pieces_[static_cast<std::size_t>(id)].bulk; }  // see bulkOnScreen
  // Estimates the fraction of a piece that is hidden by the nearer ones that have been added so far.
  float coverOf(PieceId id) const;

  void finish(DrawList& list);

 private:
  struct Piece {
    WorldLayer layer{};
    float distance = 0;
    std::uint32_t order = 0;  // the tie-breaker for equal distances
    DrawState state;
    std::uint32_t firstVertex = 0, vertexCount = 0;
    std::uint32_t firstIndex = 0, indexCount = 0;
    Rect bulk{};  // on the screen; empty unless it is upright and hides what is behind it
  };
  void addHaze(const Piece& piece);  // applies distance fog

  View view_;
  Atmosphere atmosphere_;
  std::vector<Piece> pieces_;
  std::vector<Vertex> vertices_;
  std::vector<std::uint32_t> indices_;
};

}  // namespace engine
