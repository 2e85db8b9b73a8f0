// The component on the root of an interactable. It plays the clips of the body, which is the copy of the template,
// and marks the body's footprint on the navigation grid. A body needs neither clips nor a footprint.
#pragma once

#include <string_view>

#include "engine/core/math.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class ClipPlayer;
}

namespace game {

class BaseCompositElement;

class InteractableController final : public engine::Component {
 public:
  void lookUp(const engine::Object* body);  // finds the body's components; call it once

  void PlayBornAnimation();
  void PlayDeathAnimation();
  void playHitAnimation() { play("Hit"); }

  // `worldPos` is (x, z).
  bool hasFootprint() const;
  void StartLogicMap(engine::Vec2 worldPos, engine::Quat rot);
  void ClearLogicMap(engine::Vec2 worldPos, engine::Quat rot);

 private:
  void play(std::string_view clip);
  BaseCompositElement* footprint() const;  // logs it if there is none

  engine::Ref<engine::ClipPlayer> animatorCmp_;
  engine::Ref<BaseCompositElement> baseCompositeElementCmp_;
};

}  // namespace game
