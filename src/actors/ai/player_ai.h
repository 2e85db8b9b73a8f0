// The mind that plays for the player while he lets it: auto battle. It has no powers of its own, it only says
// where his actor walks and sends the commands that his hands could send; whenever his hands do something, it
// yields. In a room it fights and does what there is to do (see PlayerAIInRoomState); when the way out is open, it
// goes there. Owned by the actor who became the player, and advanced before he picks his next command, so that
// what it orders can begin in the same frame.
#pragma once

#include <vector>

#include "actors/ai/player_ai_in_room_state.h"

namespace game {

class BaseActor;
class InteractableData;

enum class PlayerAIState { None = 0, InRoom = 1, OutRoom = 2 };

class PlayerAI {
 public:
  static constexpr float AutoRollAngle = 10;  // by which its rolls pass their target, in degrees

  explicit PlayerAI(BaseActor& subject) : subject_(subject), inRoom_(*this, subject) {}

  void EnterRunning() { ChangePlayerAIState(PlayerAIState::InRoom); }  // his actor is awake
  void ChangePlayerAIState(PlayerAIState state);                       // doors open and close
  bool IsInState(PlayerAIState state) const { return state_ == state; }
  void Update();  // rests while game time stands still

  // --- what his actor does ---
  void SetPreRollFinishTickSecond();  // a roll has ended
  double GetPreRollFinishTickSecond() const { return preRollFinishTickSecond_; }

  // He steps into a thing, and it has done what it does.
  void StartInteraction(const InteractableData& thing);
  void EndInteraction(const InteractableData& thing);
  bool IsInteractingWithStaticObj() const { return !interactingObjsUid_.empty(); }
  bool IsWaitingInteractable() const;  // he stands in a healing pool

  // --- what the player's hands do ---
  // They hold the move stick, or don't.
  void EnableMoveStick() { isStickEnabled_ = true; }
  void DisEnableMoveStick();
  double GetDisenableStickTickSecond() const { return disenableStickTickSecond_; }
  bool IsPlayerStickInFree() const;  // at rest, or a command of his goes before it
  bool isAllowedToRoll() const;      // he wants it to, and has nothing else in mind

 private:
  void dropWhatIsOverruled();
  void headForExit();
  void rollToExit();

  BaseActor& subject_;
  PlayerAIState state_ = PlayerAIState::None;
  PlayerAIInRoomState inRoom_;

  std::vector<int> interactingObjsUid_;  // of those that stay where they are
  double waitEndTick_ = 0;               // game time, as all here
  double preRollFinishTickSecond_ = 0;
  bool wasOrdered_ = false;  // a command of the player waited in the last frame
  bool isStickEnabled_ = true;
  double disenableStickTickSecond_ = 0;
};

}  // namespace game
