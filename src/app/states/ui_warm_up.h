// Creates the larger panels and the heroes' rigs for the screens during loading, so that opening them later causes
// no hitch, and so that their badges are linked.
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
