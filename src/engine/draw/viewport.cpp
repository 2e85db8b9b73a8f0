#include "engine/draw/viewport.h"

#include <algorithm>

namespace engine {

PixelRect viewportOf(int windowWidth, int windowHeight) {
  const int widest = (windowHeight * 9 + 8) / 16;
  const int highest = (windowWidth * 21 + 4) / 9;
  const int width = std::clamp(windowWidth, 1, std::max(1, widest));
  const int height = std::clamp(windowHeight, 1, std::max(1, highest));
  return {(windowWidth - width) / 2, (windowHeight - height) / 2, width, height};
}

}  // namespace engine
