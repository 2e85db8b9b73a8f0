// What graphics need to measure and build themselves: letters, and pictures by the names that templates and tables
// use. Belongs to the Canvas.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/draw/bitmap.h"
#include "engine/draw/font.h"

namespace engine {

struct CanvasTools {
  Assets& assets;
  Fonts& fonts;
  std::string_view pictureBundle = "ui";
  std::string_view pictureFolder = "Assets/GameRes/UI/";

  // "Slot/plate" is "Assets/GameRes/UI/Slot/plate.png" in the bundle "ui", else in "builtin". None when there is
  // no such picture, which is said once.
  std::shared_ptr<const Bitmap> picture(std::string_view name) const;

  // Found so far, misses too: asking again builds no path.
  mutable std::map<std::string, std::shared_ptr<const Bitmap>, std::less<>> pictures = {};
};

}  // namespace engine
