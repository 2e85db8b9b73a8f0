// What only the hero's bar has: it grows with his most HP, and carries the ring that fills while he waits at a
// thing in the room. Stands beside the bar's BaseUI.
#pragma once

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/core/callbacks.h"
#include "engine/core/curve.h"
#include "engine/scene/ref.h"

namespace game {

class BarCharacter final : public engine::Component {
 public:
  engine::Ref<engine::Image> SceneInteraction;            // the ring
  engine::Curve HPBarCurve = engine::Curve::constant(1);  // the width, on the way from `minHP` to `maxHP`
  float minHP = 0.5f;                                     // times the HP that he had first
  float maxHP = 10;

  // The bar was given to the hero, and its body has the width for the HP that he has first.
  void Init();
  void UpdateHPBarWidth();

  void created() override;
  static const engine::Fields& fields();

 private:
  engine::Element* body() const;

  engine::Vec2 startHPWidth_{0, 0};
  float startHP_ = -1;  // none yet
  engine::Registration maxHPChanged_;
};

}  // namespace game
