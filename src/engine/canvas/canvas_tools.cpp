#include "engine/canvas/canvas_tools.h"

#include "engine/core/log.h"

namespace engine {

std::shared_ptr<const Bitmap> CanvasTools::picture(std::string_view name) const {
  if (const auto known = pictures.find(name); known != pictures.end()) return known->second;
  const std::string path = fmt::format("{}{}.png", pictureFolder, name);
  auto found = assets.load<Bitmap>(pictureBundle, path);
  if (!found) found = assets.load<Bitmap>(Assets::builtin, path);
  // As long as the bundle is closed, the picture may still come.
  if (!found && !assets.isOpen(pictureBundle)) return nullptr;
  if (!found) logWarning("there is no picture {}", path);
  return pictures.emplace(name, std::move(found)).first->second;
}

}  // namespace engine
