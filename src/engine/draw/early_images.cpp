#include "engine/draw/early_images.h"

#include <algorithm>
#include <chrono>

#include "engine/draw/bitmap.h"

namespace engine {

bool EarlyImages::add(const Bitmap& bitmap) {
  constexpr int large = 150'000;  // in pixels; a smaller one takes about a millisecond
  if (!bitmap.pixels.empty() || bitmap.png.empty() || bitmap.width * bitmap.height < large) return false;
  if (find(bitmap) == images_.end()) images_.push_back({&bitmap, bitmap.identity.get(), {}});
  return true;
}

const Bitmap* EarlyImages::next() {
  std::erase_if(images_, [](const Image& image) { return image.identity.expired(); });
  if (images_.empty()) return nullptr;
  Image& first = images_.front();
  if (!first.pixels.valid())
    first.pixels = std::async(std::launch::async, [png = first.bitmap->png] {
      std::vector<std::uint8_t> pixels = decodePng(png);
      premultiply(pixels);
      return pixels;
    });
  return first.pixels.wait_for(std::chrono::seconds(0)) == std::future_status::ready ? first.bitmap : nullptr;
}

std::vector<std::uint8_t> EarlyImages::take(const Bitmap& bitmap) {
  const auto found = find(bitmap);
  if (found == images_.end()) return {};
  Image image = std::move(*found);
  images_.erase(found);
  return image.pixels.valid() ? image.pixels.get() : std::vector<std::uint8_t>();
}

std::vector<EarlyImages::Image>::iterator EarlyImages::find(const Bitmap& bitmap) {
  return std::ranges::find(images_, bitmap.identity.get(),
                           [](const Image& image) { return image.identity.lock(); });
}

}  // namespace engine
