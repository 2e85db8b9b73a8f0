#include "engine/canvas/canvas_tools.h"

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/draw/bitmap.h"

namespace engine {

std::shared_ptr<const Bitmap> CanvasTools::sprite(std::string_view name) const {
  if (const auto known = sprites.find(name); known != sprites.end()) return known->second;
  const std::string path = spritePath(name);
  auto found = assets.load<Bitmap>(spriteBundle, path);
  if (!found) found = assets.load<Bitmap>(Assets::builtin, path);
  // Don't cache a miss while the bundle is closed: the sprite may be in it.
  if (!found && !assets.isOpen(spriteBundle)) return nullptr;
  if (!found) logWarning("there is no sprite {}", path);
  return sprites.emplace(name, std::move(found)).first->second;
}

}  // namespace engine
