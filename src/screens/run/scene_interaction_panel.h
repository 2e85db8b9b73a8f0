// The bar that fills while the hero stands at an interactable, together with the ring above the hero's HP bar. It
// needs no press, so it works alike with every input device. When it is full, it posts INTERACTIVE_START_SUCCESS.
// The interactable closes it then, or as soon as the hero walks away. It takes the place of the attack buttons.
#pragma once

#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Image;
}

namespace game {

class SceneInteractionPanel final : public engine::Component {
 public:
  // The keys of its UITempData.
  static constexpr int typeKey = 0;  // in `enums`: the SceneInteractionType

  engine::Ref<engine::Image> Article;  // the bar
  float CostTime = 3;                  // seconds of game time until it is full

  void created() override;
  void frame() override;
  void hidden() override;
  static const engine::Fields& fields();

 private:
  void enter();
  void exit();
  void InteractionButtonOnEnter();
  void UpdateArticle();
  void showWaiting(bool isWaiting);  // The ring is shown in place of the move stick.
  void showFill(float fill);

  float initCostTime_ = 1;  // the template's CostTime
  float articleTime_ = 0;
  bool isOver_ = true;
  engine::Ref<engine::Image> HPBarInteraction_;
};

}  // namespace game
