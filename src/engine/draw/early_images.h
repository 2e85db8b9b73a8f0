// Decodes large images on another thread, one after the other, before they are drawn. Each takes 0.1 s, for which
// no frame can wait.
#pragma once

#include <cstdint>
#include <future>
#include <memory>
#include <vector>

namespace engine {

struct Bitmap;

class EarlyImages {
 public:
  bool add(const Bitmap& bitmap);  // returns false if the image is small, or its pixels are there already
  const Bitmap* next();            // returns the image whose pixels can be taken, or null; call it in each frame

  // Returns the premultiplied pixels, for which it may have to wait, or none if nobody has begun to decode them.
  std::vector<std::uint8_t> take(const Bitmap& bitmap);

 private:
  struct Image {
    const Bitmap* bitmap;
    std::weak_ptr<const char> identity;
    std::future<std::vector<std::uint8_t>> pixels;  // only those of the first image are on their way
  };
  std::vector<Image>::iterator find(const Bitmap& bitmap);

  std::vector<Image> images_;
};

}  // namespace engine
