// An RGBA image with 8 bits per channel and straight alpha, top row first. The renderer uploads the texture on
// first use, and again when `version` changes. An image from a file keeps the file, and lets go of its pixels
// while nobody needs them: all images of the game take nearly ten times as much memory as their files.
#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/asset_kind.h"
#include "engine/core/math.h"

namespace engine {

struct RecordType;

// Identifies a bitmap uniquely, even if a later one reuses its address, and shows whether it still exists. A copy
// gets a new identity.
class BitmapIdentity {
 public:
  BitmapIdentity() : token_(std::make_shared<const char>()) {}
  BitmapIdentity(const BitmapIdentity&) : BitmapIdentity() {}
  BitmapIdentity& operator=(const BitmapIdentity&) {
    token_ = std::make_shared<const char>();
    return *this;
  }
  const std::shared_ptr<const char>& get() const { return token_; }

 private:
  std::shared_ptr<const char> token_;
};

struct Bitmap {
  int width = 0;
  int height = 0;
  mutable std::vector<std::uint8_t> pixels;  // To read those of an image from a file, call decoded().
  std::uint32_t version = 1;

  // Only for a bitmap that is updated while in use, like the glyph atlas: the version at which each row last
  // changed, so that only changed rows are uploaded. Such a bitmap is drawn unscaled and has no mipmaps.
  std::vector<std::uint32_t> rowVersions;

  // The nine-slice borders, which keep their size when the sprite is stretched: left, bottom, right, top, in
  // pixels. They are authored next to the image in NAME.json: {"border": [24, 24, 24, 24], "scale": 2}.
  Vec4 border{0, 0, 0, 0};
  float scale = 1;  // pixels per canvas unit at its natural size
  // Padding for a shadow or glow on all sides, in pixels. It is drawn outside the sprite's rectangle.
  float margin = 0;

  Vec2 naturalSize() const { return (Vec2(width, height) - 2 * margin) / scale; }
  std::uint8_t alphaAt(Vec2 uv) const;  // `uv` is 0..1, from the lower left corner

  BitmapIdentity identity{};

  // Where the pixels come from once they have been let go: the file, or a function if the image is put together
  // from others. A bitmap with neither keeps its pixels.
  std::string png{};
  std::function<std::vector<std::uint8_t>()> compose{};
  bool isDrawn = true;  // if not, preparing to draw it would be wasted: see Assets::decodesImages
  const std::vector<std::uint8_t>& decoded() const;
  void letGoOfPixels() const {
    if (!png.empty() || compose) pixels = std::vector<std::uint8_t>();  // which frees them, unlike clear() or {}
  }
};

template <>
struct AssetKind<Bitmap> {
  static std::shared_ptr<const Bitmap> load(std::string_view bytes, const AssetSource& from);
};

// A sprite is named without its folder: "Slot/plate" is the file Assets/GameRes/UI/Slot/plate.png of this bundle.
inline constexpr std::string_view spriteBundle = "ui";
std::string spritePath(std::string_view name);

std::vector<std::uint8_t> decodePng(std::string_view png);  // returns no pixels if the file is damaged
void premultiply(std::vector<std::uint8_t>& pixels);
bool writePng(const std::filesystem::path& path, const Bitmap& bitmap);

// The keys of NAME.json, the sidecar file of NAME.png.
const RecordType& spriteSidecarKeys();

}  // namespace engine
