// A box round all surfaces below its object, such as a room. While the box is out of view, Scenery passes over
// them without computing where they are.
#pragma once

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"

namespace engine {
struct View;
}

namespace game {

class SceneryBounds final : public engine::Component {
 public:
  // `farthestZ` is where a wall hides the rest of the world.
  void cull(const engine::View& view, float farthestZ);
  bool isInView() const { return isInView_; }

  void shown() override;
  void hidden() override;
  static const engine::Fields& fields();

 private:
  engine::Vec3 low_{0, 0, 0}, high_{0, 0, 0};
  bool isInView_ = true;
};

}  // namespace game
