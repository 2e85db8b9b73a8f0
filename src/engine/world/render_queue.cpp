#include "engine/world/render_queue.h"

#include <algorithm>

namespace engine {

void RenderQueue::begin(const View& view, const Atmosphere& air) {
  view_ = view;
  air_ = air;
  pieces_.clear();
  vertices_.clear();
  indices_.clear();
}

void RenderQueue::add(WorldLayer layer, Vec3 at, const DrawState& state, std::span<const Vertex> vertices,
                      std::span<const std::uint32_t> indices) {
  if (indices.empty()) return;
  const auto count = [](std::size_t size) { return static_cast<std::uint32_t>(size); };
  pieces_.push_back({.layer = layer,
                     .distance = layer == WorldLayer::Room ? 0 : view_.distanceOf(at),
                     .order = count(pieces_.size()),
                     .state = state,
                     .firstVertex = count(vertices_.size()),
                     .vertexCount = count(vertices.size()),
                     .firstIndex = count(indices_.size()),
                     .indexCount = count(indices.size())});
  vertices_.insert(vertices_.end(), vertices.begin(), vertices.end());
  indices_.insert(indices_.end(), indices.begin(), indices.end());
  if (layer == WorldLayer::Upright && state.blend == Blend::Normal) addHaze(pieces_.back());
}

void RenderQueue::addHaze(const Piece& piece) {
  const float share = (piece.distance - air_.hazeFrom) / (air_.hazeTo - air_.hazeFrom);
  if (air_.haze.a <= 0 || share <= 0) return;
  // Most corners of a figure have the same colour over them.
  std::uint32_t last = 0, hazy = 0;
  const auto cover = [&](std::uint32_t over) {
    Cover colors(over);
    colors.lay(air_.haze, std::min(share, 1.0f));
    last = over, hazy = colors.packed();
  };
  cover(0);
  for (Vertex& vertex : std::span(vertices_).subspan(piece.firstVertex, piece.vertexCount)) {
    if (vertex.over != last) cover(vertex.over);
    vertex.over = hazy;
  }
}

void RenderQueue::finish(DrawList& list) {
  std::ranges::sort(pieces_, [](const Piece& a, const Piece& b) {
    if (a.layer != b.layer) return a.layer < b.layer;
    if (a.distance != b.distance) return a.distance > b.distance;
    return a.order < b.order;
  });
  list.setCamera(view_.matrix());
  for (const Piece& piece : pieces_)
    list.add(piece.state, std::span(vertices_).subspan(piece.firstVertex, piece.vertexCount),
             std::span(indices_).subspan(piece.firstIndex, piece.indexCount));
}

}  // namespace engine
