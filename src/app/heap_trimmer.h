// Gives freed memory back to the system when a level begins or the start screen opens. Otherwise every level
// leaves holes in the heap, and a whole campaign's add up to 80 MB. It takes 10 to 20 ms, which nobody notices
// then.
#pragma once

#include "engine/core/callbacks.h"

namespace game {

class EventSystem;
class UIManager;

class HeapTrimmer {
 public:
  HeapTrimmer(EventSystem& events, UIManager& ui);

 private:
  engine::Registration levelBegan_, panelShown_;
};

}  // namespace game
