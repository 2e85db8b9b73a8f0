// The shape of the picture. It follows the window between 9:16 and 9:21; a window beyond that gets the largest
// such picture in its middle.
#pragma once

namespace engine {

// Whole pixels, from the lower left corner.
struct PixelRect {
  int left = 0, bottom = 0, width = 0, height = 0;
  friend bool operator==(const PixelRect&, const PixelRect&) = default;
};

PixelRect viewportOf(int windowWidth, int windowHeight);

}  // namespace engine
