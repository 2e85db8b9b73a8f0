/*
 * Plans a frame in three steps: cull() copies the indices of each batch's visible triangles to
 * `visible_`, findOrAddCall() picks a call for what is left, and gatherIndices() sorts the indices
 * by call. Between these steps a Part stands for a batch, with its bounding box, its range in
 * `visible_` and its call. Batches must be handled in the order of the list, because the overlap
 * test relies on all earlier parts having their calls.
 */
#include "engine/draw/draw_calls.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/draw/bitmap.h"
#include "engine/draw/mipmaps.h"

namespace engine {
namespace {

// Returns one bit for each edge of the screen beyond which a position in clip space lies, and one for
// transparency.
unsigned reasonsToCull(Vec4 seen, bool isTransparent) {
  // Comparing with w instead of dividing by it also works for points behind the camera, where w is
  // not positive.
  return (seen.x < -seen.w ? 1u : 0u) | (seen.x > seen.w ? 2u : 0u) | (seen.y < -seen.w ? 4u : 0u) |
         (seen.y > seen.w ? 8u : 0u) | (isTransparent ? 16u : 0u);
}

// Returns the area of a triangle, roughly if it reaches beyond the screen.
float areaOf(Vec2 a, Vec2 b, Vec2 c) {
  // Clamping the corners to the screen is cheaper than clipping the triangle, but only
  // approximates the part that can be seen.
  const auto seen = [](Vec2 corner) { return glm::clamp(corner, -1.0f, 1.0f); };
  const Vec2 ab = seen(b) - seen(a), ac = seen(c) - seen(a);
  return std::abs(ab.x * ac.y - ab.y * ac.x) / 2;
}

}  // namespace

void DrawCalls::plan(const DrawList& list, Vec2 screen) {
  visible_.clear();
  parts_.clear();
  calls_.clear();
  float area = 0;
  for (const DrawList::Batch& batch : list.batches()) {
    Part part = cull(list, batch);
    if (part.indexCount == 0) continue;
    area += part.area;
    Call wanted{{batch.state, batch.camera, batch.overlay}, std::nullopt};
    const Bitmap* texture = batch.state.texture;
    // A bitmap with row versions has no mipmaps, so its call gets no level.
    if (choosesMipLevels_ && texture && texture->rowVersions.empty())
      wanted.mipLevel = mipLevelFor(list, batch, screen);
    part.call = findOrAddCall(wanted, part);
    calls_[part.call].indexCount += part.indexCount;
    parts_.push_back(part);
  }
  // The screen spans -1 to 1 both ways and so has an area of 4: one quad that fills 1920 x 1080
  // counts as 2,073,600 pixels.
  filledPixels_ = area / 4 * screen.x * screen.y;
  gatherIndices();
}

// The batch must have at least one index, as minmax needs a range that isn't empty.
DrawCalls::Part DrawCalls::cull(const DrawList& list, const DrawList::Batch& batch) {
  const auto indices = list.indices().subspan(batch.firstIndex, batch.indexCount);
  const auto [firstVertex, lastVertex] = std::ranges::minmax(indices);
  const Mat4& camera = list.cameras()[static_cast<std::size_t>(batch.camera)];
  const bool onlyPaints = batch.state.stencil == Stencil::Ignore;  // even a transparent triangle sets marks
  projected_.clear();
  // Projects only the span of vertices that the batch uses, so `projected_` is indexed relative to
  // firstVertex: with indices 40 to 43, vertex 42 is at 2.
  for (const Vertex& vertex : list.vertices().subspan(firstVertex, lastVertex - firstVertex + 1)) {
    const Vec4 seen = camera * Vec4(vertex.position, 1);
    const unsigned reasons = reasonsToCull(seen, onlyPaints && vertex.color >> 24 == 0);
    // Dividing by a w that isn't positive would give a mirrored or infinite position. The full
    // screen as its box makes the part overlap everything on it, which keeps the drawing order.
    if (seen.w > 0)
      projected_.push_back({Vec2(seen) / seen.w, Vec2(seen) / seen.w, reasons});
    else
      projected_.push_back({Vec2(-1), Vec2(1), reasons});
  }

  // The box starts inside out so that the corners of visible triangles widen it. The part's
  // indices lie in one piece in `visible_`, because only this call appends to it until the part is
  // done.
  Part part{.least = Vec2(1), .most = Vec2(-1), .firstIndex = static_cast<std::uint32_t>(visible_.size())};
  for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
    const auto corners = indices.subspan(i, 3);
    // Corners beyond the left, right and top edges share no bit, so that triangle stays, as it may
    // cross the screen. Three corners beyond the left edge share bit 1, so that one is dropped.
    unsigned shared = ~0u;
    for (const std::uint32_t index : corners) shared &= projected_[index - firstVertex].reasons;
    if (shared != 0) continue;
    for (const std::uint32_t index : corners) {
      const Projected& corner = projected_[index - firstVertex];
      part.least = {std::min(part.least.x, corner.least.x), std::min(part.least.y, corner.least.y)};
      part.most = {std::max(part.most.x, corner.most.x), std::max(part.most.y, corner.most.y)};
      visible_.push_back(index);
    }
    const auto at = [&](std::size_t corner) { return projected_[corners[corner] - firstVertex].least; };
    part.area += areaOf(at(0), at(1), at(2));
    part.indexCount += 3;
  }
  return part;
}

// Suppose call 0 draws a plate and call 1 a text. Another part with the plate's state joins call 0
// if it is clear of the text. If it overlaps the text, `earliest` is 1, call 0 is out of reach and
// a new call 2 is added. Boxes that merely touch count as overlapping.
std::size_t DrawCalls::findOrAddCall(const Call& wanted, const Part& part) {
  // A part is appended to its call, so it may share the call of what it overlaps, but not take an earlier one.
  std::size_t earliest = 0;
  for (const Part& other : parts_)
    if (other.least.x <= part.most.x && part.least.x <= other.most.x && other.least.y <= part.most.y &&
        part.least.y <= other.most.y)
      earliest = std::max(earliest, other.call);
  for (std::size_t i = earliest; i < calls_.size(); ++i) {
    const Call& call = calls_[i];
    if (call.state == wanted.state && call.camera == wanted.camera && call.overlay == wanted.overlay &&
        call.mipLevel == wanted.mipLevel)
      return i;
  }
  calls_.push_back(wanted);
  return calls_.size() - 1;
}

// The first loop turns counts into starting points: counts of 6 and 12 give firstIndex 0 and 6,
// and 18 indices in all. It also resets the counts, which the second loop then uses as write
// positions and thereby restores. Parts are copied in the order of the list, so what overlaps
// within a call is still drawn in the right order.
void DrawCalls::gatherIndices() {
  std::uint32_t next = 0;
  for (Call& call : calls_) {
    call.firstIndex = next;
    next += std::exchange(call.indexCount, 0);
  }
  indices_.resize(next);
  for (const Part& part : parts_) {
    Call& call = calls_[part.call];
    std::copy_n(visible_.begin() + part.firstIndex, part.indexCount,
                indices_.begin() + call.firstIndex + call.indexCount);
    call.indexCount += part.indexCount;
  }
}

}  // namespace engine
