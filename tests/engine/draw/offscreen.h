// Renders a small frame with the real renderer, without a display, and reads its pixels.
#pragma once

#include "engine/draw/camera.h"
#include "engine/draw/draw_list.h"
#include "engine/draw/renderer.h"
#include "engine/draw/window.h"

namespace engine {

struct Offscreen {
  static constexpr int width = 36, height = 64;

  std::unique_ptr<Window> window =
      Window::open({.title = "test", .width = width, .height = height, .hidden = true});
  Renderer renderer;
  DrawList list;

  void begin(Color background) {
    list.clear(background);
    list.setCamera(canvasProjection(width, height));
  }
  Bitmap draw() {
    renderer.draw(list, window->viewport());
    return renderer.read(width, height);
  }
};

// Returns the pixel as 0xRRGGBB. Coordinates start at the lower left corner.
inline std::uint32_t pixelAt(const Bitmap& bitmap, int x, int y) {
  const std::uint8_t* pixel =
      &bitmap.pixels[static_cast<std::size_t>(((bitmap.height - 1 - y) * bitmap.width + x) * 4)];
  return std::uint32_t{pixel[0]} << 16 | std::uint32_t{pixel[1]} << 8 | pixel[2];
}

}  // namespace engine
