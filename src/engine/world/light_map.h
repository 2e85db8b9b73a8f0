// The light of a room: night, and the lamps that open it. It is worked out for the corners of the room's meshes,
// and the picture's dark edges with it. A layer of light over the whole picture would look the same, but cost as
// much as the room itself where no graphics card helps, and its lamps could not move.
//
// Whoever draws the room begins it anew for each picture.
#pragma once

#include <vector>

#include "engine/world/atmosphere.h"
#include "engine/world/view.h"

namespace engine {

// Takes the night away, and lays its own colour over what it shines on, as far as the colour's alpha says.
struct Lamp {
  Vec3 place{0, 0, 0};
  Color color{0.89f, 0.6f, 0.3f, 0.66f};
  float reach = 4;
};

class LightMap {
 public:
  void begin(const Atmosphere& air, const View& view);
  void add(const Lamp& lamp) { lamps_.push_back(lamp); }
  std::uint32_t at(Vec3 place) const;  // for Vertex::over

 private:
  float edgeAt(Vec3 place) const;

  Atmosphere air_;
  Mat4 camera_{1};
  std::vector<Lamp> lamps_;
};

}  // namespace engine
