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

struct Picture {
  int width = 0;
  int height = 0;
  std::vector<std::uint8_t> pixels;
  std::uint32_t version = 1;

  // Edges that keep their size when the picture is stretched: left, bottom, right, top, in pixels. Authored
  // beside the picture in NAME.json: {"border": [24, 24, 24, 24], "scale": 2}.
  Vec4 border{0, 0, 0, 0};
  float scale = 1;  // pixels for each canvas unit at which it is drawn in its natural size

  Vec2 naturalSize() const { return Vec2(width, height) / scale; }
  std::uint8_t alphaAt(Vec2 share) const;  // share 0..1 of width and height, from the lower left corner
};

template <>
struct AssetKind<Picture> {
  static std::shared_ptr<const Picture> load(std::string_view bytes, const AssetSource& from);
};

bool writePng(const std::filesystem::path& path, const Picture& picture);

}  // namespace engine
