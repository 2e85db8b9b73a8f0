// The content of one frame as plain data: triangles with their render state, in drawing order. Everything visible
// is appended to it, and it is all that the Renderer draws. Its memory is reused from frame to frame.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/math.h"

namespace engine {

struct Bitmap;

struct Vertex {
  Vec3 position{0, 0, 0};
  Vec2 uv{0, 0};                     // (0, 0) is the lower left corner of the texture
  std::uint32_t color = 0xFFFFFFFF;  // see packColor
  // An overlay colour, blended over the texture's colour by its alpha, for hit flashes, rim light and fog. At full
  // alpha only the silhouette remains, without the texture's soft shadows.
  std::uint32_t over = 0;
};
std::uint32_t packColor(Color color);

enum class Blend : std::uint8_t { Normal, Add, Multiply };

// How triangles use the stencil buffer, which holds one mark for each pixel. The marks are undefined when a frame
// begins: clearing only the region that is needed is much cheaper in a software renderer. Only the world has such
// a buffer; elsewhere, all pixels count as unmarked.
enum class Stencil : std::uint8_t {
  Ignore,
  Clear,     // removes the marks
  Mark,      // draws the solid part of the texture on unmarked pixels, and marks them
  Unmarked,  // draws on unmarked pixels
};

struct DrawState {
  const Bitmap* texture = nullptr;  // null for a solid colour
  Blend blend = Blend::Normal;
  Stencil stencil = Stencil::Ignore;
  float grey = 0;  // desaturation, 0..1; for locked or disabled items
  Rect clip{};     // the scissor rectangle in pixels; Rect{} for no clipping
  friend bool operator==(const DrawState&, const DrawState&) = default;
};

// What the overlay colours of some triangles need.
enum class Overlay : std::uint8_t { None, Colors, Silhouettes };

class DrawList {
 public:
  struct Batch {
    DrawState state;
    int camera = 0;  // an index into cameras()
    Overlay overlay = Overlay::None;
    std::uint32_t firstIndex = 0;
    std::uint32_t indexCount = 0;
  };

  void clear(Color background);

  // Sets the matrix for subsequent triangles. It maps world or canvas space to clip space, in the game's
  // left-handed convention.
  void setCamera(const Mat4& viewProjection);

  // Separates the world, which may be drawn smaller, from what must stay sharp. A camera must be set next.
  void endWorld();

  // Indices are relative to the first of these vertices.
  void add(const DrawState& state, std::span<const Vertex> vertices, std::span<const std::uint32_t> indices);
  // Adds an axis-aligned rectangle that shows the `uv` region of the texture.
  void addRect(const DrawState& state, Rect rect, Rect uv, Color color);

  Color background() const { return background_; }
  std::span<const Vertex> vertices() const { return vertices_; }
  std::span<const std::uint32_t> indices() const { return indices_; }
  std::span<const Batch> batches() const { return batches_; }
  std::span<const Mat4> cameras() const { return cameras_; }
  int worldCameras() const { return worldCameras_; }  // so many of the first cameras show the world

 private:
  Color background_;
  std::vector<Vertex> vertices_;
  std::vector<std::uint32_t> indices_;
  std::vector<Batch> batches_;
  std::vector<Mat4> cameras_;
  int worldCameras_ = 0;
};

}  // namespace engine
