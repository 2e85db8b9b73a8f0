// The bar while the game loads: it runs to one goal after the other, with a rider on its edge, on frame time. When
// all is there it posts GameLoadingOver, until somebody closes the panel.
#pragma once

#include <vector>

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/scene/object.h"

namespace game {

class GameLoadingPanel final : public engine::Component {
 public:
  engine::Ref<engine::Image> loadingBar;
  engine::Ref<engine::Element> loadingSprite;  // held at the bar's left end
  bool loadingOver = false;                    // nothing more will be queued

  void AddALoadingProcess(float rate, float time);  // up to that share within so many seconds; queued once
  void UpdateLoadingBar(float rate);

  void created() override;
  void frame() override;
  static const engine::Fields& fields();

 private:
  struct Goal {
    float rate = 0;
    float time = 0;
  };
  void OnEnter();

  std::vector<Goal> loadingList_;
  float nowTime_ = 0;       // spent on the first goal
  float startProcess_ = 0;  // where the bar stood when that began
};

}  // namespace game
