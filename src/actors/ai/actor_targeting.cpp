#include "actors/ai/actor_targeting.h"

#include "actors/actor_manager.h"
#include "actors/ai/player_ai_event_manager.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/util/random_utils.h"
#include "framework/util/vector_utils.h"
#include "presentation/camera/camera_manager.h"
#include "profile/player.h"

namespace game {
namespace {

constexpr int heroWithSword = 2;
constexpr float manualAttackRange = 15;  // while auto battle is off

ActorArea aroundActor(const BaseActor& actor, float radius, EntityCamp camp) {
  return {.center = actor.position(), .half = ActorArea::sizeOf(0, {radius, 0}), .camp = camp};
}

float sqrDistance(const BaseActor& a, const BaseActor& b) {
  const engine::Vec3 offset = a.position() - b.position();
  return glm::dot(offset, offset);
}

// Picks the opponent in the radius whose squared distance comes first by `goesBefore`. The later one wins a tie.
template <class GoesBefore>
BaseActor* pickOpponent(const BaseActor& subject, float radius, GoesBefore goesBefore) {
  if (subject.data.Camp == EntityCamp::Enemy) return subject.manager.PlayerActor();
  const ActorArea area = aroundActor(subject, radius, GetOppoCamp(subject.data.Camp));
  BaseActor* picked = nullptr;
  float best = 0;
  for (BaseActor* actor : subject.manager.GetCampActors(area.camp)) {
    if (!ActorManager::isIn(area, *actor)) continue;
    const float distance = sqrDistance(subject, *actor);
    if (picked && goesBefore(best, distance)) continue;
    picked = actor;
    best = distance;
  }
  return picked;
}

}  // namespace

// --- opponents ---

BaseActor* ActorTargeting::SearchRadarSensorsActor() const {
  return pickOpponent(subject_, GetSwordDistanceConfig(0), std::less{});
}

BaseActor* ActorTargeting::GetMinDistOppo() const {
  const bool isAuto = GameManager::Instance().Player->Config.AutoBattleEnabled;
  return pickOpponent(subject_, isAuto ? GetSwordDistanceConfig(1) : manualAttackRange, std::less{});
}

BaseActor* ActorTargeting::GetMaxDisOppo() const {
  return pickOpponent(subject_, GetSwordDistanceConfig(0), std::greater{});
}

// Counts the candidates and then walks to the random one, which avoids building a list.
BaseActor* ActorTargeting::GetRandNeighbor(EntityCamp camp, float maxFindDist, int exceptUid) const {
  const ActorArea area = aroundActor(subject_, maxFindDist, camp);
  const auto find = [&](int number) -> std::pair<BaseActor*, int> {
    int count = 0;
    for (BaseActor* actor : subject_.manager.GetCampActors(camp))
      if (actor->data.Uid != exceptUid && ActorManager::isIn(area, *actor) && count++ == number)
        return {actor, count};
    return {nullptr, count};
  };
  const int count = find(-1).second;
  return count == 0 ? nullptr : find(RandomUtils::GetRandom(0, count)).first;
}

float ActorTargeting::GetSwordDistanceConfig(int index) const {
  if (index == 0) return GameConfig::Instance().RadarSearchEnemyRadius;
  return subject_.data.ResId == heroWithSword ? GameConfig::SwordAttackRadius : GameConfig::ShieldAttackRadius;
}

bool ActorTargeting::IsTargetActorOutofsight(const BaseActor& target) const {
  return sqrDistance(subject_, target) >= GameConfig::ExcuteRollSightRadius * GameConfig::ExcuteRollSightRadius;
}

// --- directions on the ground ---

engine::Vec3 ActorTargeting::GetToOppoActorDirect() const {
  const BaseActor* opponent = GetMaxDisOppo();
  if (!opponent) return subject_.facing.GetActorHitDirect();
  return VectorUtils::GetXZPlatVectorAtoB(subject_.position(), opponent->position());
}

engine::Vec3 ActorTargeting::GetRealAcionDirect(const BaseActor* opponent) const {
  if (!opponent) opponent = GetMinDistOppo();
  if (!opponent) return {0, 0, 0};
  return VectorUtils::GetXZPlatVectorAtoB(subject_.position(), opponent->position());
}

float ActorTargeting::GetOffsetEnemyAngle() const {
  const auto enemies = subject_.manager.GetCampActors(EntityCamp::Enemy);
  if (enemies.empty()) return 0;
  return engine::signedAngleAboutUp(CameraManager::Instance().RightProjectVec3(),
                                    enemies.front()->position() - subject_.position());
}

int ActorTargeting::GetRelativeQuadrant(engine::Vec3 targetPos) const {
  const engine::Vec3 seen = CameraManager::Instance().InverseResultProjectVec3(subject_.position() - targetPos);
  if (seen.x <= 0) return seen.z >= 0 ? 1 : 2;
  return seen.z >= 0 ? 0 : 3;
}

// --- pathfinding goal ---

void ActorTargeting::FindNextInteractableGo() {
  const BasePlayerAIEvent* task = GameManager::Instance().PlayerAIEventManager->GetNotFinishedAIEvent();
  if (!task) return engine::logError("BaseActor.FindNextInteractableGo: 没有下个交互物体, 无法工作 !!! ");
  SetTargetPos(task->TargetPos, FindSimilarNodeType::Cross);
  subject_.forcedMove.SetBrake(true, task->Uid);
}

void ActorTargeting::SetTargetPos(engine::Vec3 pos, FindSimilarNodeType type) {
  NavMap& map = *GameManager::Instance().navMap;
  if (!map.IsCanWalk(map.FindNode(pos))) {
    if (type == FindSimilarNodeType::Direct)
      pos = map.FindValidDirectPos(pos, {1, -1});
    else if (type != FindSimilarNodeType::Cross)
      engine::logError("设置位置错误, type = [{}]", "None");
    else if (const int near = map.FindNodeByAround(pos); near != NavMap::none)
      pos = map.centerOf(near);
  }
  subject_.data.TargetPos = pos;
}

// ActorStateRFree doesn't walk back to a goal that it has reached once if a push leaves the actor beside it, so
// that search is done here. So is that for a new goal, to which the actor has not set out yet.
int ActorTargeting::nextPathCell() {
  NavMap& map = *GameManager::Instance().navMap;
  NavPath& path = subject_.NavPath;
  const int here = map.FindNode(subject_.position()), there = map.FindNode(subject_.data.TargetPos);
  const int next = path.generation == map.generation() ? path.GetNextValidNode() : NavMap::none;
  if (next != NavMap::none && path.nodes.back() == there) return next;
  if (here == NavMap::none || here == there || !map.IsCanWalk(there)) return NavMap::none;
  map.FindPath(here, there, DisplayFilter::NormalWalkFilter, path);
  return path.GetNextValidNode();
}

}  // namespace game
