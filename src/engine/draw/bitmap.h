// Pixels, four bytes each (red, green, blue, straight alpha), top row first. Pictures live on the CPU, where hit
// tests read their alpha; the renderer makes the texture when it first draws one, and again when `version` has
// changed.
#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/assets/assets.h"
#include "engine/core/math.h"

namespace engine {

// Tells one picture from all others that ever were, also from a later one at the same address, and shows whether
// it still exists. A copy is another picture.
class BitmapIdentity {
 public:
  BitmapIdentity() : mark_(std::make_shared<const char>()) {}
  BitmapIdentity(const BitmapIdentity&) : BitmapIdentity() {}
  BitmapIdentity& operator=(const BitmapIdentity&) { return mark_ = std::make_shared<const char>(), *this; }
  const std::shared_ptr<const char>& get() const { return mark_; }

 private:
  std::shared_ptr<const char> mark_;
};

struct Bitmap {
  int width = 0;
  int height = 0;
  std::vector<std::uint8_t> pixels;
  std::uint32_t version = 1;

  // Only for a picture that grows while it is shown, as that of the letters does: the version at which each row
  // changed last, so that no more than the new rows are uploaded. It is drawn in its own size, without the smaller
  // copies that other pictures get.
  std::vector<std::uint32_t> rowVersions;

  // Edges that keep their size when the picture is stretched: left, bottom, right, top, in pixels. Authored
  // beside the picture in NAME.json: {"border": [24, 24, 24, 24], "scale": 2}.
  Vec4 border{0, 0, 0, 0};
  float scale = 1;  // pixels for each canvas unit at which it is drawn in its natural size
  // Room for a shadow or a glow, on all sides, in pixels: it lies outside the place that the picture is given.
  float margin = 0;

  Vec2 naturalSize() const { return (Vec2(width, height) - 2 * margin) / scale; }
  std::uint8_t alphaAt(Vec2 share) const;  // share 0..1 of width and height, from the lower left corner

  BitmapIdentity mark{};
};

template <>
struct AssetKind<Bitmap> {
  static std::shared_ptr<const Bitmap> load(std::string_view bytes, const AssetSource& from);
};

bool writePng(const std::filesystem::path& path, const Bitmap& picture);

}  // namespace engine
