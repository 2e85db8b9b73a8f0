// The lights at the sides of the weapon tree, which sweep across when a finger moves the tree quickly.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Element;
}

namespace game {

class BaseAnimation;
class BaseScrollRect;

class SideLights final : public engine::Component {
 public:
  engine::Ref<BaseScrollRect> list;
  engine::Ref<engine::Element> canvas;               // what moves; see EvolutionaryTreePanel::content
  engine::Ref<BaseAnimation> LightLeft, LightRight;  // play "LightToLeft" and "LightToRight"
  float stopMoveDistance = 5;                        // units per frame; a slower move sweeps nothing

  void created() override;
  void frame() override;
  void hidden() override;
  static const engine::Fields& fields();

 private:
  bool LightStop_ = true;  // no light is sweeping
  bool isDownTree_ = false;
  float startTreePos_ = 0;  // the canvas's x in the last frame
};

}  // namespace game
