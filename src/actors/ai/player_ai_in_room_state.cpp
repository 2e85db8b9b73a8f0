#include "actors/ai/player_ai_in_room_state.h"

#include "actors/actions/actor_action.h"
#include "actors/ai/player_ai_event_manager.h"
#include "actors/base_actor.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"
#include "framework/util/vector_utils.h"

namespace game {
namespace {

constexpr double giantTurnsAfter = 2;              // in seconds
constexpr int minRoamCells = 6, maxRoamCells = 8;  // in cells, when there are no enemies

}  // namespace

void PlayerAIInRoomState::Enter() { actor_.ActionManager.ClearCmdUnits(); }

// The checks are in order of priority.
void PlayerAIInRoomState::Update() {
  if (ai_.IsWaitingInteractable()) return stay();
  if (!ai_.IsPlayerStickInFree() && !actor_.ActionManager.IsInActing()) return yieldToStick();
  if (actor_.ActorInputModule.IsExistManualCmd()) return;

  const double rested = Timer::Instance().elapsedTime() - ai_.GetDisenableStickTickSecond();
  if (rested > GameConfig::PlayerTarryTime || actor_.targeting.GetMinDistOppo()) return UpdatePlayerAI();
  // The player has just let go of the stick. The hero must stay, or it would turn back to its old goal for a
  // frame.
  const ActionManager& actions = actor_.ActionManager;
  if (!actions.IsInActing() || actions.currentAction()->IsAutoAction()) actor_.ActionManager.ClearCmdUnits();
  stay();
}

// Drops everything that auto battle has started or queued. A knockback continues, whoever is in control.
void PlayerAIInRoomState::yieldToStick() {
  if (actor_.IsCanApplyStickMove())
    actor_.ActionManager.ClearCurAction();
  else
    actor_.ActionManager.ClearCmdUnits();
}

void PlayerAIInRoomState::UpdatePlayerAI() {
  if (actor_.forcedMove.GetIsBraking()) return;  // The hero is being led to a goal.
  if (actor_.forcedMove.GetIsParking()) return stay();

  const BaseActor* enemy = actor_.targeting.GetMinDistOppo();
  const bool isInReach = enemy != nullptr;
  if (!enemy) enemy = actor_.targeting.SearchRadarSensorsActor();
  if (!enemy) return doNextTask();

  const bool isGiant = actor_.BuffManager.isOnHuge();
  if (isGiant)
    SetHugeTargetPos();
  else
    walkTo(enemy->position(), GameConfig::AvoidErrorDistance);
  // Walk around a wall, if there is a path, instead of attacking through it forever.
  const bool mustGoRound =
      !GameManager::Instance().navMap->IsTwoPointWithoutObstacle(actor_.position(), enemy->position()) &&
      actor_.targeting.nextPathCell() != NavMap::none;
  if (!isInReach || mustGoRound) {
    rollAlongPath();
    if (actor_.targeting.IsTargetActorOutofsight(*enemy) && isRollDue(true)) actor_.autoCommands.AutoRoll(enemy);
    return;
  }
  if (isRollDue(false)) actor_.autoCommands.AutoRoll(enemy);
  // The newest command wins, so the roll only starts where an attack can't.
  if (!isGiant) actor_.autoCommands.AutoAttack(enemy);
}

// --- without enemies ---

void PlayerAIInRoomState::doNextTask() {
  actor_.ActionManager.ClearCmdUnits();  // Drop attacks whose target is gone.
  // In a tutorial step the player must act, so the hero stays where the player left it.
  if (actor_.entrance.IsInGuideStudying()) return stay();
  if (const BasePlayerAIEvent* task = GameManager::Instance().PlayerAIEventManager->GetNotFinishedAIEvent()) {
    walkTo(task->TargetPos);
    actor_.targeting.nextPathCell();  // This finds the way back after a push has moved the hero off the object.
    if (!ai_.IsInteractingWithStaticObj()) rollAlongPath();
  } else if (actor_.BuffManager.isOnHuge()) {
    SetHugeTargetPos();
  } else {
    stay();
  }
}

// --- as a giant ---

// A giant tramples enemies, so it aims beyond the farthest one. It retargets on arrival or after a timeout.
void PlayerAIInRoomState::SetHugeTargetPos() {
  const double now = Timer::Instance().elapsedTime();
  const bool hasPath = actor_.NavPath.GetNextValidNode() != NavMap::none;
  if (hasPath && now - preSetHugeTargetPosTick_ < giantTurnsAfter) return;
  preSetHugeTargetPosTick_ = now;
  const BaseActor* farthest = actor_.targeting.GetMaxDisOppo();
  walkTo(farthest
             ? farthest->position()
             : GameManager::Instance().navMap->RandomValidPosInRect(actor_.position(), minRoamCells, maxRoamCells),
         GameConfig::HugeAvoidErrorDistance);
}

// --- walking and rolling ---

void PlayerAIInRoomState::stay() { walkTo(actor_.position()); }

void PlayerAIInRoomState::walkTo(engine::Vec3 pos, float shortOfIt) {
  if (actor_.forcedMove.GetIsBraking()) return;  // A guided walk keeps its goal.
  const engine::Vec3 direction = VectorUtils::GetXZPlatVectorAtoB(actor_.position(), pos);
  actor_.targeting.SetTargetPos(VectorUtils::GetXZPlatVector(pos) - engine::normalized(direction) * shortOfIt,
                                FindSimilarNodeType::Cross);
}

void PlayerAIInRoomState::rollAlongPath() {
  if (actor_.targeting.nextPathCell() != NavMap::none && isRollDue(true)) actor_.autoCommands.AutoRoll(nullptr);
}

// A roll is due a random pause after the last one. With a maximum of one charge, the charges are not checked.
bool PlayerAIInRoomState::isRollDue(bool isOnlyWithAllCharges) const {
  if (!ai_.isAllowedToRoll()) return false;
  const int maxCharges = actor_.autoCommands.GetRollMaxCount();
  if (maxCharges != 1 && actor_.autoCommands.GetRollRemainCount() < (isOnlyWithAllCharges ? maxCharges : 1))
    return false;
  const float pause = maxCharges == 1 ? RandomUtils::GetRandom(GameConfig::OnlyoneStackRollRandMinTime,
                                                               GameConfig::OnlyoneStackRollRandMaxTime)
                                      : RandomUtils::GetRandom(GameConfig::MorethanoneStackRollRandMinTime,
                                                               GameConfig::MorethanoneStackRollRandMaxTime);
  return Timer::Instance().elapsedTime() >= ai_.GetPreRollFinishTickSecond() + pause;
}

}  // namespace game
