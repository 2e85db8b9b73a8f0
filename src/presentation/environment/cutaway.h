// A room's tall far wall. It fades away, with all surfaces below its object, while the hero is behind it.
//
// As long as it is opaque and reaches the top of the screen, Scenery draws nothing that lies behind it. So such a
// wall must be as wide as a cell of the route, and have no holes.
#pragma once

#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
struct View;
}

namespace game {

class Surface;

class Cutaway final : public engine::Component {
 public:
  bool hidesAllBehind(const engine::View& view) const;

  void created() override;
  void shown() override;
  void lateFrame() override;
  void hidden() override;
  static const engine::Fields& fields();

 private:
  float height_ = 10;
  float lead_ = 0;
  float opacity_ = 1;
  bool hasSeenHero_ = false;  // until then, it changes at once
  std::vector<engine::Ref<Surface>> surfaces_;
};

}  // namespace game
