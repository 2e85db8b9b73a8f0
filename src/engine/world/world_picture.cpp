/*
 * Gathers meshes in shared arrays and submits them by layer and distance. begin() must run before
 * add(), which measures distances with the stored view, and finish() after the last add(). Pieces
 * hold offsets instead of pointers, so the arrays can grow in between.
 */
#include "engine/world/world_picture.h"

#include <algorithm>

namespace engine {

void WorldPicture::begin(const View& view) {
  view_ = view;
  pieces_.clear();
  vertices_.clear();
  indices_.clear();
}

void WorldPicture::add(WorldLayer layer, Vec3 at, const DrawState& state, std::span<const Vertex> vertices,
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
  // The indices stay relative to the piece's first vertex, which matches the subspans passed in
  // finish().
  indices_.insert(indices_.end(), indices.begin(), indices.end());
}

void WorldPicture::finish(DrawList& list) {
  std::ranges::sort(pieces_, [](const Piece& a, const Piece& b) {
    // Within a layer, far pieces come first, so that nearer ones are drawn over them. `order`
    // settles ties, including those between Room pieces, which all have distance 0.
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
