// The extras of the hero's HP bar: it widens with the hero's max HP, and it has the ring that fills while the hero
// waits at an interactable. It is a sibling of the bar's BaseUI.
#pragma once

#include "engine/core/callbacks.h"
#include "engine/core/curve.h"
#include "engine/core/math.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Element;
class Image;
}  // namespace engine

namespace game {

class BarCharacter final : public engine::Component {
 public:
  engine::Ref<engine::Image> SceneInteraction;            // the ring
  engine::Curve HPBarCurve = engine::Curve::constant(1);  // the width factor, from `minHP` to `maxHP`
  float minHP = 0.5f;                                     // both are multiples of the hero's initial max HP
  float maxHP = 10;

  // Call this when the bar is assigned to the hero, while its body has the width for the initial max HP.
  void Init();
  void UpdateHPBarWidth();

  void created() override;
  static const engine::Fields& fields();

 private:
  engine::Element* body() const;

  engine::Vec2 startHPWidth_{0, 0};
  float startHP_ = -1;  // -1 until the first update
  engine::Registration maxHPChanged_;
};

}  // namespace game
