// The progress bar while the game loads. It fills to each queued goal in turn, on frame time, with a sprite riding
// on its edge. Once loading is over, it posts GameLoadingOver every frame until the panel is closed.
#pragma once

#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Element;
class Image;
}  // namespace engine

namespace game {

class GameLoadingPanel final : public engine::Component {
 public:
  engine::Ref<engine::Image> loadingBar;
  engine::Ref<engine::Element> loadingSprite;  // anchored at the bar's left end
  bool loadingOver = false;                    // no more goals will be queued

  void AddALoadingProcess(float rate, float time);  // fills to `rate` in `time` seconds; ignores duplicates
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
  float nowTime_ = 0;       // seconds spent on the first goal
  float startProcess_ = 0;  // the fill when the first goal began
};

}  // namespace game
