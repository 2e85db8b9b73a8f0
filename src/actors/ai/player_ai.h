// Auto battle: the AI that controls the hero while the player has it turned on. It only sets the hero's
// pathfinding goal and sends the same commands as input does, and it yields to any player input. In a room it
// fights and works through its tasks (see PlayerAIInRoomState); once the exit is open, it goes there. Owned by the
// player actor and updated before the ActionManager picks a command, so that its commands can start in the same
// frame.
#pragma once

#include <vector>

#include "actors/ai/player_ai_in_room_state.h"

namespace engine {
class Input;
}

namespace game {

class BaseActor;
class InteractableData;

enum class PlayerAIState { None = 0, InRoom = 1, OutRoom = 2 };

class PlayerAI {
 public:
  static constexpr float AutoRollAngle = 10;  // degrees by which a roll aims past its target

  explicit PlayerAI(BaseActor& subject) : subject_(subject), inRoom_(*this, subject) {}

  void EnterRunning();                            // when the hero enters Running, also after a resurrection
  void ChangePlayerAIState(PlayerAIState state);  // when doors open or close
  bool IsInState(PlayerAIState state) const { return state_ == state; }
  void Update();  // Does nothing while game time is stopped.
  // For developers: the key P leads the hero to the next waypoint, and L ends that walk.
  void UpdateDebugPlayerActor(const engine::Input& input);

  // --- notifications from the actor ---
  void SetPreRollFinishTickSecond();  // Called when a roll ends.
  double GetPreRollFinishTickSecond() const { return preRollFinishTickSecond_; }

  // Called when the hero touches an interactable, and when the interaction has finished.
  void StartInteraction(const InteractableData& interactable);
  void EndInteraction(const InteractableData& interactable);
  bool IsInteractingWithStaticObj() const { return !interactingObjsUid_.empty(); }
  bool IsWaitingInteractable() const;  // true while the hero waits in a healing pool

  // --- player input ---
  // Called when the player holds or releases the move stick.
  void EnableMoveStick() { isStickEnabled_ = true; }
  void DisEnableMoveStick();
  double GetDisenableStickTickSecond() const { return disenableStickTickSecond_; }
  bool IsPlayerStickInFree() const;  // the stick is at rest, or a manual command overrides it
  bool isAllowedToRoll() const;      // auto roll is on, and the player neither aims nor has sent a command

 private:
  void yieldToManualCommand();
  void headForExit();
  void rollToExit();

  BaseActor& subject_;
  PlayerAIState state_ = PlayerAIState::None;
  PlayerAIInRoomState inRoom_;

  std::vector<int> interactingObjsUid_;  // static interactables only
  double waitEndTick_ = 0;               // game time, like all ticks here
  double preRollFinishTickSecond_ = 0;
  bool hadManualCommand_ = false;  // a manual command was queued in the last frame
  bool isExitPostponed_ = false;   // the exit opened during a guided walk, which ends first
  bool isStickEnabled_ = true;
  double disenableStickTickSecond_ = 0;
};

}  // namespace game
