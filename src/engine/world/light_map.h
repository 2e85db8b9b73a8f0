// Per-vertex lighting for a room: the darkness, the lamps that light it, and the vignette. A full-screen lighting
// overlay would look the same, but under software rendering it would cost as much as the room itself, and its
// lamps could not move.
//
// The code that draws the room calls begin() in every frame.
#pragma once

#include <vector>

#include "engine/world/atmosphere.h"

namespace engine {

struct View;

// A point light. It removes the darkness and overlays its own colour, with the colour's alpha as the strength.
struct Lamp {
  Vec3 position{0, 0, 0};
  Color color{0.89f, 0.6f, 0.3f, 0.66f};
  float reach = 4;
};

class LightMap {
 public:
  void begin(const Atmosphere& atmosphere, const View& view);
  void add(const Lamp& lamp) { lamps_.push_back(lamp); }
  std::uint32_t at(Vec3 position) const;  // for Vertex::over

 private:
  float edgeAt(Vec3 position) const;

  Atmosphere atmosphere_;
  Mat4 camera_{1};
  std::vector<Lamp> lamps_;
};

}  // namespace engine
