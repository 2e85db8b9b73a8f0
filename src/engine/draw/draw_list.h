// What one frame shows, as plain data: triangles with their state, in the order of drawing. Whoever has
// something to show appends to it; the renderer draws it and can do nothing else. Its memory is kept from frame
// to frame.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/math.h"
#include "engine/draw/bitmap.h"

namespace engine {

struct Vertex {
  Vec3 position{0, 0, 0};
  Vec2 uv{0, 0};                     // (0, 0) is the lower left corner of the picture
  std::uint32_t color = 0xFFFFFFFF;  // see packColor
  // A colour that takes the place of the picture's own, as far as its alpha says: a figure that was hit, its light
  // edge, what stands far away. With full alpha only the picture's shape is left, without its soft shadows.
  std::uint32_t over = 0;
};
std::uint32_t packColor(Color color);

enum class Blend : std::uint8_t { Normal, Add, Multiply };

struct DrawState {
  const Bitmap* picture = nullptr;  // none: plain colour
  Blend blend = Blend::Normal;
  float grey = 0;  // 1 takes all colour out: what is locked or switched off
  Rect clip{};     // in whole pixels; Rect{}: no clipping
  friend bool operator==(const DrawState&, const DrawState&) = default;
};

class DrawList {
 public:
  struct Batch {
    DrawState state;
    int camera = 0;          // into cameras()
    bool isCovered = false;  // some vertex has a colour over the picture's own
    std::uint32_t firstIndex = 0;
    std::uint32_t indexCount = 0;
  };

  void clear(Color background);

  // What follows is seen through this: from world or canvas space to clip space, in the game's own
  // left-handed convention.
  void setCamera(const Mat4& viewProjection);

  // Indices count from the first of these vertices.
  void add(const DrawState& state, std::span<const Vertex> vertices, std::span<const std::uint32_t> indices);
  // An upright rectangle with the given part of the picture.
  void addRect(const DrawState& state, Rect place, Rect uv, Color color);

  Color background() const { return background_; }
  std::span<const Vertex> vertices() const { return vertices_; }
  std::span<const std::uint32_t> indices() const { return indices_; }
  std::span<const Batch> batches() const { return batches_; }
  std::span<const Mat4> cameras() const { return cameras_; }

 private:
  Color background_;
  std::vector<Vertex> vertices_;
  std::vector<std::uint32_t> indices_;
  std::vector<Batch> batches_;
  std::vector<Mat4> cameras_;
};

}  // namespace engine
