#include "engine/draw/draw_list.h"

#include <algorithm>
#include <cassert>

namespace engine {
namespace {

Overlay overlayOf(std::span<const Vertex> vertices) {
  constexpr std::uint32_t opaque = 253;  // 99 %
  std::uint32_t most = 0;                // The alpha is the highest byte.
  for (const Vertex& vertex : vertices) most = std::max(most, vertex.over);
  if (most == 0) return Overlay::None;
  return most >> 24 < opaque ? Overlay::Colors : Overlay::Silhouettes;
}

}  // namespace

std::uint32_t packColor(Color color) {
  const auto byte = [](float part) {
    // NOLINTNEXTLINE(bugprone-incorrect-roundings): the value is never negative.
    return static_cast<std::uint32_t>(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f);
  };
  return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a) << 24;
}

void DrawList::clear(Color background) {
  background_ = background;
  vertices_.clear();
  indices_.clear();
  batches_.clear();
  cameras_.assign(1, Mat4(1));
  worldCameras_ = 0;
}

void DrawList::setCamera(const Mat4& viewProjection) {
  const int last = static_cast<int>(cameras_.size()) - 1;
  const bool isUsed = !batches_.empty() && batches_.back().camera == last;
  if (cameras_.empty() || (isUsed && cameras_.back() != viewProjection))
    cameras_.push_back(viewProjection);
  else
    cameras_.back() = viewProjection;
}

void DrawList::endWorld() {
  if (!batches_.empty()) cameras_.emplace_back(1);
  worldCameras_ = static_cast<int>(cameras_.size()) - 1;
}

void DrawList::add(const DrawState& state, std::span<const Vertex> vertices,
                   std::span<const std::uint32_t> indices) {
  assert(!cameras_.empty() && "clear() begins a list");
  assert(std::ranges::all_of(indices, [&](std::uint32_t index) { return index < vertices.size(); }));
  if (indices.empty()) return;

  const int camera = static_cast<int>(cameras_.size()) - 1;
  const Overlay overlay = overlayOf(vertices);
  if (batches_.empty() || batches_.back().camera != camera || batches_.back().state != state ||
      batches_.back().overlay != overlay)
    batches_.push_back({state, camera, overlay, static_cast<std::uint32_t>(indices_.size()), 0});
  batches_.back().indexCount += static_cast<std::uint32_t>(indices.size());

  const auto first = static_cast<std::uint32_t>(vertices_.size());
  vertices_.insert(vertices_.end(), vertices.begin(), vertices.end());
  for (const std::uint32_t index : indices) indices_.push_back(first + index);
}

void DrawList::addRect(const DrawState& state, Rect rect, Rect uv, Color color) {
  const std::uint32_t packed = packColor(color);
  const Vertex corners[] = {{{rect.x, rect.y, 0}, {uv.x, uv.y}, packed, 0},
                            {{rect.right(), rect.y, 0}, {uv.right(), uv.y}, packed, 0},
                            {{rect.right(), rect.top(), 0}, {uv.right(), uv.top()}, packed, 0},
                            {{rect.x, rect.top(), 0}, {uv.x, uv.top()}, packed, 0}};
  static constexpr std::uint32_t triangles[] = {0, 1, 2, 0, 2, 3};
  add(state, corners, triangles);
}

}  // namespace engine
