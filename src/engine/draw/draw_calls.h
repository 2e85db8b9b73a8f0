// Turns the batches of a DrawList into as few draw calls as give the same image. A software renderer sets up every
// call and every triangle on one core, and a call costs as much as sixty triangles. So triangles that can't be
// seen are left out, and a batch joins an earlier one with the same state unless it overlaps what is drawn in
// between. Its memory is reused from frame to frame.
#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

#include "engine/draw/draw_list.h"

namespace engine {

class DrawCalls {
 public:
  struct Call : DrawList::Batch {  // its range is one of indices()
    std::optional<int> mipLevel;
  };

  // Without `choosesMipLevels` no call has a mip level, which leaves the choice to the GPU.
  explicit DrawCalls(bool choosesMipLevels) : choosesMipLevels_(choosesMipLevels) {}

  void plan(const DrawList& list, Vec2 screen);  // `screen` is the viewport size in pixels

  std::span<const Call> calls() const { return calls_; }
  float filledPixels() const { return filledPixels_; }                 // A pixel counts as often as it is drawn.
  std::span<const std::uint32_t> indices() const { return indices_; }  // of the list's vertices

 private:
  struct Projected {
    Vec2 least, most;      // the same point, but the whole screen for a vertex behind the camera
    unsigned reasons = 0;  // why it can't be seen; a triangle is left out if its corners share a reason
  };
  // The visible triangles of one batch.
  struct Part {
    Vec2 least, most;  // their bounding box, from -1 to 1 on the screen
    std::uint32_t firstIndex = 0, indexCount = 0;
    std::size_t call = 0;
    float area = 0;  // the sum of its triangles, where the screen has an area of 4
  };
  Part cull(const DrawList& list, const DrawList::Batch& batch);
  std::size_t findOrAddCall(const Call& wanted, const Part& part);
  void gatherIndices();

  bool choosesMipLevels_;
  float filledPixels_ = 0;
  std::vector<Projected> projected_;
  std::vector<std::uint32_t> visible_;  // the indices of all parts, in the order of the list
  std::vector<Part> parts_;
  std::vector<Call> calls_;
  std::vector<std::uint32_t> indices_;
};

}  // namespace engine
