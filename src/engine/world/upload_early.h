// A texture is uploaded to the GPU when it is first drawn, which would cause a hitch in the middle of a fight.
#pragma once

#include <cstdint>

#include "engine/world/render_queue.h"

namespace engine {

// Draws an invisible triangle with the texture, so that it is uploaded in this frame.
inline void uploadEarly(const Bitmap* texture, RenderQueue& queue) {
  static constexpr Vertex corner[1];
  static constexpr std::uint32_t nothing[] = {0, 0, 0};
  queue.add(WorldLayer::Room, {}, {.texture = texture}, corner, nothing);
}

}  // namespace engine
