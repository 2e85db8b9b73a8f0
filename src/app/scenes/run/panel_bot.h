// Answers the panels that would keep an unattended run waiting: it taps through dialogues, declines the
// resurrection, continues after victory and defeat, and undoes what random taps have left open or halted. It waits
// a moment each time, so that one can watch it.
#pragma once

namespace engine {
class Input;
}

namespace game {

struct PanelAnswer;

class PanelBot {
 public:
  void Update();  // call after the game's frame

  // Once a key, a finger or the controller has been used, the panels are left to the player for good.
  void yieldTo(const engine::Input& input);
  bool hasYielded() const { return hasYielded_; }

 private:
  const PanelAnswer* waitsAt_ = nullptr;
  float waited_ = 0;  // in seconds of frame time
  bool hasYielded_ = false;
};

}  // namespace game
