#include "engine/world/render_queue.h"

#include <algorithm>

namespace engine {

void RenderQueue::begin(const View& view, const Atmosphere& atmosphere) {
  view_ = view;
  atmosphere_ = atmosphere;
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
  const float fraction = (piece.distance - atmosphere_.hazeFrom) / (atmosphere_.hazeTo - atmosphere_.hazeFrom);
  if (atmosphere_.haze.a <= 0 || fraction <= 0) return;
  // Most vertices of a piece have the same overlay colour, so the last result is cached.
  std::uint32_t last = 0, hazy = 0;
  const auto overlay = [&](std::uint32_t over) {
    ColorOverlay colors(over);
    colors.lay(atmosphere_.haze, std::min(fraction, 1.0f));
    last = over, hazy = colors.packed();
  };
  overlay(0);
  for (Vertex& vertex : std::span(vertices_).subspan(piece.firstVertex, piece.vertexCount)) {
    if (vertex.over != last) overlay(vertex.over);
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
