// The resources that graphics need to measure and build themselves: fonts, and sprites by the names that templates
// and tables use. Owned by the Canvas.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace engine {

class Assets;
class Fonts;
struct Bitmap;

struct CanvasTools {
  Assets& assets;
  Fonts& fonts;

  // Loads a sprite by its name (see spritePath), from its bundle or else from "builtin". Returns null if it is
  // missing, and logs that once.
  std::shared_ptr<const Bitmap> sprite(std::string_view name) const;

  // Caches the results, including misses, so that a repeated lookup builds no path.
  mutable std::map<std::string, std::shared_ptr<const Bitmap>, std::less<>> sprites = {};
};

}  // namespace engine
