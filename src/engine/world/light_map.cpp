#include "engine/world/light_map.h"

#include <glm/geometric.hpp>

#include <algorithm>

#include "engine/world/view.h"

namespace engine {

void LightMap::begin(const Atmosphere& atmosphere, const View& view) {
  atmosphere_ = atmosphere;
  camera_ = view.matrix();
  lamps_.clear();
}

std::uint32_t LightMap::at(Vec3 position) const {
  float night = 1;
  ColorOverlay warmth;
  ColorOverlay overlay;
  for (const Lamp& lamp : lamps_) {
    const Vec3 way = position - lamp.position;
    const float rest = 1 - glm::dot(way, way) / (lamp.reach * lamp.reach);
    if (rest <= 0) continue;
    const float light = rest * rest;
    night *= 1 - light;
    warmth.lay(lamp.color, light);
  }
  overlay.lay(atmosphere_.night, night);
  overlay.lay(warmth);
  overlay.lay(atmosphere_.edges, edgeAt(position));
  return overlay.packed();
}

// Returns the strength of the vignette at a position, from the top and bottom edges and from the corners.
float LightMap::edgeAt(Vec3 position) const {
  const Vec4 seen = camera_ * Vec4(position, 1);
  const Vec2 at = glm::clamp(Vec2(seen) / std::max(seen.w, 0.01f), -1.5f, 1.5f);  // from -1 to 1 on the screen
  const float level = std::max((at.y - 0.72f) / 0.28f, (-at.y - 0.48f) / 0.52f);
  const float corner = (glm::length(at * Vec2(0.69f, 0.89f)) - 0.72f) / 0.28f;
  return 1 - (1 - std::clamp(level, 0.0f, 1.0f)) * (1 - std::clamp(corner, 0.0f, 1.0f) * 0.84f);
}

}  // namespace engine
