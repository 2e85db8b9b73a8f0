/*
 * Copies meshes into shared vertex and index arrays and records their ranges in a Piece, so that
 * sorting moves only the records. begin() must come first, because add() measures distance, haze
 * and screen box with the stored view and atmosphere. A PieceId is an index into pieces_, which is
 * why finish() invalidates it by sorting.
 */
#include "engine/world/render_queue.h"

#include <algorithm>

#include "engine/world/screen_box.h"

namespace engine {

void RenderQueue::begin(const View& view, const Atmosphere& atmosphere) {
  view_ = view;
  atmosphere_ = atmosphere;
  pieces_.clear();
  vertices_.clear();
  indices_.clear();
}

RenderQueue::PieceId RenderQueue::add(WorldLayer layer, Vec3 at, const DrawState& state,
                                      std::span<const Vertex> vertices, std::span<const std::uint32_t> indices) {
  if (indices.empty()) return PieceId::None;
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
  // The indices still count from the piece's own first vertex, because finish() passes both ranges
  // together.
  indices_.insert(indices_.end(), indices.begin(), indices.end());
  // Other pieces keep an empty bulk, for which coveredFraction() returns 0, so coverOf() doesn't
  // count them as cover.
  if (layer == WorldLayer::Upright && state.blend == Blend::Normal) {
    addHaze(pieces_.back());
    pieces_.back().bulk = bulkOnScreen(view_, vertices, indices);
  }
  return PieceId{pieces_.back().order};
}

// Compares triangles on a grid over this piece's box. If the piece fills 60 points and nearer ones
// cover 15 of those, the result is 0.25.
float RenderQueue::coverOf(PieceId id) const {
  const Piece& piece = pieces_[static_cast<std::size_t>(id)];
  const auto samplesOf = [&](const Piece& one) {
    return samplesWithin(piece.bulk, view_, std::span(vertices_).subspan(one.firstVertex, one.vertexCount),
                         std::span(indices_).subspan(one.firstIndex, one.indexCount));
  };
  BoxSamples covered;
  // The cheap box test comes before the sampling, which also stops once the whole grid is covered.
  for (const Piece& other : pieces_)
    if (other.distance < piece.distance && coveredFraction(piece.bulk, other.bulk) > 0 && !covered.all())
      covered |= samplesOf(other);
  if (covered.none()) return 0;
  const BoxSamples own = samplesOf(piece);
  return own.none() ? 0 : static_cast<float>((own & covered).count()) / static_cast<float>(own.count());
}

void RenderQueue::addHaze(const Piece& piece) {
  // With haze from 20 to 60, a piece at distance 30 gets 0.25 of it, the same for all its
  // vertices.
  const float fraction = (piece.distance - atmosphere_.hazeFrom) / (atmosphere_.hazeTo - atmosphere_.hazeFrom);
  if (atmosphere_.haze.a <= 0 || fraction <= 0) return;
  // Most vertices of a piece have the same overlay colour, so the last result is cached.
  std::uint32_t last = 0, hazy = 0;
  const auto overlay = [&](std::uint32_t over) {
    ColorOverlay colors(over);
    colors.lay(atmosphere_.haze, std::min(fraction, 1.0f));
    last = over, hazy = colors.packed();
  };
  // Makes `last` and `hazy` a valid pair before the first comparison.
  overlay(0);
  for (Vertex& vertex : std::span(vertices_).subspan(piece.firstVertex, piece.vertexCount)) {
    if (vertex.over != last) overlay(vertex.over);
    vertex.over = hazy;
  }
}

void RenderQueue::finish(DrawList& list) {
  std::ranges::sort(pieces_, [](const Piece& a, const Piece& b) {
    // The sort isn't stable, so `order` is what keeps Room pieces, all at distance 0, in the order
    // of the calls.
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
