#include "actors/ai/player_ai.h"

#include <algorithm>
#include <utility>

#include "actors/ai/path_find_unit_manager.h"
#include "actors/ai/player_ai_event_manager.h"
#include "actors/base_actor.h"
#include "entities/interactable_data.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/input/input_manager.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "framework/timer.h"
#include "framework/util/math_utils.h"
#include "profile/player.h"

namespace game {
namespace {

bool isAtRest(InputID stick) {
  return JVMathUtils::IsApproximateEqual(InputManager::Instance().GetAxes(stick), engine::Vec2(0));
}

}  // namespace

void PlayerAI::Update() {
  if (!GameManager::Instance().Player->Config.AutoBattleEnabled || Timer::Instance().speedScale() == 0) return;
  yieldToManualCommand();
  if (state_ == PlayerAIState::InRoom) inRoom_.Update();
  if (state_ != PlayerAIState::OutRoom) return;
  if (isExitPostponed_) headForExit();
  rollToExit();
}

void PlayerAI::UpdateDebugPlayerActor(const engine::Input& input) {
  if (!subject_.IsRunning()) return;
  if (input.pressed(engine::Key::P)) GameManager::Instance().PathFindUnitManager->FindNextPathFindUnit();
  if (input.pressed(engine::Key::L)) subject_.forcedMove.release();
}

// A hero who fell on his way out goes on to the goal that he had. In a hallway, the grid doesn't know the exit.
void PlayerAI::EnterRunning() {
  if (state_ != PlayerAIState::OutRoom) ChangePlayerAIState(PlayerAIState::InRoom);
}

void PlayerAI::ChangePlayerAIState(PlayerAIState state) {
  state_ = state;
  if (state == PlayerAIState::InRoom) inRoom_.Enter();
  if (state != PlayerAIState::OutRoom) return;
  GameManager::Instance().PlayerAIEventManager->Clear();
  headForExit();
}

// An auto attack may already be accepted as the next command. It is dropped, or it would delay the player's
// command.
void PlayerAI::yieldToManualCommand() {
  const bool hasManualCommand = subject_.ActorInputModule.IsExistManualCmd();
  if (hasManualCommand && !hadManualCommand_) subject_.ActionManager.dropNextCMDUnit();
  hadManualCommand_ = hasManualCommand;
}

// --- leaving the room ---

void PlayerAI::headForExit() {
  isExitPostponed_ = subject_.forcedMove.GetIsBraking();
  if (isExitPostponed_) return;
  subject_.targeting.SetTargetPos(GameManager::Instance().navMap->ExportPosition(), FindSimilarNodeType::Cross);
}

void PlayerAI::rollToExit() {
  if (isAllowedToRoll() && IsPlayerStickInFree() && subject_.autoCommands.GetRollRemainCount() > 0)
    subject_.autoCommands.AutoRoll(nullptr);
}

// --- notifications from the actor ---

void PlayerAI::SetPreRollFinishTickSecond() { preRollFinishTickSecond_ = Timer::Instance().elapsedTime(); }

// The hero may touch the same interactable several times before the interaction ends.
void PlayerAI::StartInteraction(const InteractableData& interactable) {
  const bool isStatic = interactable.res.interactableObjType == ResInteractabelObjType::Static;
  if (isStatic && std::ranges::find(interactingObjsUid_, interactable.Uid) == interactingObjsUid_.end())
    interactingObjsUid_.push_back(interactable.Uid);
  if (interactable.isBloodPool())
    waitEndTick_ = Timer::Instance().elapsedTime() + GameConfig::WaitInteractBloodPoolTime;
}

void PlayerAI::EndInteraction(const InteractableData& interactable) {
  std::erase(interactingObjsUid_, interactable.Uid);
  if (interactable.isBloodPool()) waitEndTick_ = 0;
}

bool PlayerAI::IsWaitingInteractable() const { return Timer::Instance().elapsedTime() < waitEndTick_; }

// --- player input ---

void PlayerAI::DisEnableMoveStick() {
  if (!std::exchange(isStickEnabled_, false)) return;
  disenableStickTickSecond_ = Timer::Instance().elapsedTime();
  // A walking lesson goes on from where the player has let go.
  if (subject_.entrance.IsInGuideStudying())
    subject_.targeting.SetTargetPos(subject_.position(), FindSimilarNodeType::Cross);
}

bool PlayerAI::IsPlayerStickInFree() const {
  return isAtRest(InputID::MoveStick0) || subject_.ActorInputModule.IsExistManualCmd();
}

bool PlayerAI::isAllowedToRoll() const {
  return GameManager::Instance().Player->Config.AutoRollEnabled && isAtRest(InputID::SkilStick0) &&
         !subject_.ActorInputModule.IsExistManualCmd();
}

}  // namespace game
