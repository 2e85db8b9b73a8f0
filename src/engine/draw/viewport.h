// The viewport fills the window for aspect ratios from 9:16 to 9:21. Any other window gets the largest such
// viewport, centred.
#pragma once

namespace engine {

// In pixels, from the lower left corner.
struct PixelRect {
  int left = 0, bottom = 0, width = 0, height = 0;
  friend bool operator==(const PixelRect&, const PixelRect&) = default;
};

PixelRect viewportOf(int windowWidth, int windowHeight);

}  // namespace engine
