#include "actors/ai/player_ai_in_room_state.h"

#include "actors/actions/actor_action.h"
#include "actors/ai/player_ai_event_manager.h"
#include "actors/base_actor.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"
#include "framework/util/vector_utils.h"
#include "presentation/camera/camera_manager.h"

namespace game {
namespace {

constexpr double giantTurnsAfter = 2;         // seconds
constexpr int roamsLeast = 6, roamsMost = 8;  // cells, when there is nobody

}  // namespace

void PlayerAIInRoomState::Enter() { actor_.ActionManager.ClearCmdUnits(); }

// The first that applies decides.
void PlayerAIInRoomState::Update() {
  if (mind_.IsWaitingInteractable()) return stay();
  if (!mind_.IsPlayerStickInFree() && !actor_.ActionManager.IsInActing()) return yieldToStick();
  if (actor_.ActorInputModule.IsExistManualCmd()) return;

  const double rested = Timer::Instance().elapsedTime() - mind_.GetDisenableStickTickSecond();
  if (rested > GameConfig::PlayerTarryTime || actor_.targeting.GetMinDistOppo()) return UpdatePlayerAI();
  // The player has just let go of the stick.
  const ActionManager& actions = actor_.ActionManager;
  if (!actions.IsInActing() || actions.currentAction()->IsAutoAction()) actor_.ActionManager.ClearCmdUnits();
  stay();
}

// Nothing that the mind had in store is left. But a blow that drives him back does so whoever steers.
void PlayerAIInRoomState::yieldToStick() {
  if (actor_.IsCanApplyStickMove())
    actor_.ActionManager.ClearCurAction();
  else
    actor_.ActionManager.ClearCmdUnits();
}

void PlayerAIInRoomState::UpdatePlayerAI() {
  if (actor_.forcedMove.GetIsBraking()) return;  // he is on his way
  if (actor_.forcedMove.GetIsParking()) return stay();

  const BaseActor* enemy = actor_.targeting.GetMinDistOppo();
  const bool isInReach = enemy != nullptr;
  if (!enemy) enemy = actor_.targeting.SearchRadarSensorsActor();
  if (!enemy) return lookForWork();

  const bool isBehindWall =
      !GameManager::Instance().navMap->IsTwoPointWithoutObstacle(actor_.position(), enemy->position());
  const bool isGiant = actor_.BuffManager.isOnHuge();
  if (isGiant)
    SetHugeTargetPos();
  else
    walkTo(enemy->position(), isBehindWall ? 0 : GameConfig::AvoidErrorDistance);
  // Through a wall he would strike at the air for ever, unless there is no way round.
  const bool mustGoRound = isBehindWall && nextCellOfWay() != NavMap::none;
  if (!isInReach || mustGoRound) return rollOnHisWay();
  if (isRollDue(false)) actor_.autoCommands.AutoRoll(enemy);
  if (!isGiant) actor_.autoCommands.AutoAttack(enemy);  // the newest command counts, a roll only where no blow can
}

// --- when there is nobody ---

void PlayerAIInRoomState::lookForWork() {
  actor_.ActionManager.ClearCmdUnits();  // a blow that was meant for somebody
  // In a lesson the player is to act himself: his actor stays where he has led him.
  if (actor_.entrance.IsInGuideStudying()) return stay();
  if (const BasePlayerAIEvent* task = GameManager::Instance().PlayerAIEventManager->GetNotFinishedAIEvent()) {
    walkTo(task->TargetPos);
    if (!mind_.IsInteractingWithStaticObj()) rollOnHisWay();
  } else if (actor_.BuffManager.isOnHuge()) {
    SetHugeTargetPos();
  } else {
    stay();
  }
}

// --- as a giant ---

// He tramples down whom he meets: so he aims beyond the farthest, and turns when he is there or after a while.
void PlayerAIInRoomState::SetHugeTargetPos() {
  const double now = Timer::Instance().elapsedTime();
  const bool isOnHisWay = actor_.NavPath.GetNextValidNode() != NavMap::none;
  if (isOnHisWay && now - preSetHugeTargetPosTick_ < giantTurnsAfter) return;
  preSetHugeTargetPosTick_ = now;
  const BaseActor* farthest = actor_.targeting.GetMaxDisOppo();
  walkTo(farthest ? farthest->position()
                  : GameManager::Instance().navMap->RandomValidPosInRect(actor_.position(), roamsLeast, roamsMost),
         GameConfig::HugeAvoidErrorDistance);
}

// --- walking and rolling ---

void PlayerAIInRoomState::stay() { walkTo(actor_.position()); }

void PlayerAIInRoomState::walkTo(engine::Vec3 place, float shortOfIt) {
  const engine::Vec3 way = VectorUtils::GetXZPlatVectorAtoB(actor_.position(), place);
  actor_.targeting.SetTargetPos(VectorUtils::GetXZPlatVector(place) - engine::normalized(way) * shortOfIt,
                                FindSimilarNodeType::Cross);
}

// His free state finds his paths. But to a target to which it has led him it looks for none again, though a blow
// may have driven him off: that is done here. None when he is there, or can't get there.
int PlayerAIInRoomState::nextCellOfWay() {
  NavMap& map = *GameManager::Instance().navMap;
  NavPath& path = actor_.NavPath;
  if (path.generation == map.generation() && path.GetNextValidNode() != NavMap::none)
    return path.GetNextValidNode();
  const int here = map.FindNode(actor_.position()), there = map.FindNode(actor_.data.TargetPos);
  if (here == NavMap::none || here == there || !map.IsCanWalk(there)) return NavMap::none;
  map.FindPath(here, there, DisplayFilter::NormalWalkFilter, path);
  return path.GetNextValidNode();
}

// Along his path: straight ahead there may be a wall.
void PlayerAIInRoomState::rollOnHisWay() {
  const int next = nextCellOfWay();
  if (next == NavMap::none || !isRollDue(true)) return;
  const engine::Vec3 way =
      VectorUtils::GetXZPlatVectorAtoB(actor_.position(), GameManager::Instance().navMap->centerOf(next));
  actor_.autoCommands.AutoRollUseDirect(
      CameraManager::Instance().InverseResultProjectVec3(engine::normalized(way)));
}

// A while after the last roll, and each time another one. With a single charge he may try at any time.
bool PlayerAIInRoomState::isRollDue(bool isOnlyWithAllCharges) const {
  if (!mind_.isAllowedToRoll()) return false;
  const int most = actor_.autoCommands.GetRollMaxCount();
  if (most != 1 && actor_.autoCommands.GetRollRemainCount() < (isOnlyWithAllCharges ? most : 1)) return false;
  const float pause = most == 1 ? RandomUtils::GetRandom(GameConfig::OnlyoneStackRollRandMinTime,
                                                         GameConfig::OnlyoneStackRollRandMaxTime)
                                : RandomUtils::GetRandom(GameConfig::MorethanoneStackRollRandMinTime,
                                                         GameConfig::MorethanoneStackRollRandMaxTime);
  return Timer::Instance().elapsedTime() >= mind_.GetPreRollFinishTickSecond() + pause;
}

}  // namespace game
