// During loading, creates the larger panels and the heroes' rigs for the screens, and preloads the sprites of all
// panels. So opening them later causes no hitch, and their badges are linked.
#pragma once

#include <vector>

#include "engine/scene/ref.h"

namespace game {

class GameCore;

class UIWarmUp {
 public:
  void StartPrepareUI(GameCore& core);
  void OverPrepareUI();  // hides the rigs again

 private:
  std::vector<engine::ObjectRef> prepareUIList_;
};

}  // namespace game
