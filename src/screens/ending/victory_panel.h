// Ends a run that is won: it closes the level, unlocks the next chapter and pays the whole reward. Its continue
// button leads to what the victory has unlocked, or else to the start screen.
#pragma once

#include <span>

#include "engine/scene/component_type.h"
#include "screens/ending/run_end_panel.h"

namespace game {

class VictoryPanel final : public RunEndPanel {
 public:
  engine::ObjectRef UnlockTip;

  void Restart() override;

  // At the start of the program, opens the start screen, and in front of it what the player hasn't seen yet of
  // what his last victory has unlocked. But first it pays for a run that was won right before the game ended.
  static void goOn();

  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void OnEnter() override;
  static void openMenus();
  static void JudgeIsUnlockWhenClick();

  bool isCurStageTheLastLevel_ = false;
};

}  // namespace game
