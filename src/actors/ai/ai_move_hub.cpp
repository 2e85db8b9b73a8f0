#include "actors/ai/ai_move_hub.h"

#include <algorithm>

#include "actors/ai/ai_conditions.h"
#include "actors/base_actor.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/timer.h"
#include "framework/util/vector_utils.h"
#include "presentation/camera/camera_manager.h"

namespace game {
namespace {

using engine::Vec3;

// To one side of a sector's middle. One that goes all round still does when it is turned.
float halfOf(float width) { return width >= 360 ? 360 : width / 2; }

// What a sector around a way has in common with one around the screen's horizontal, on the side to which the way
// leads. Nothing: then its angle is below 0.
void cutAlongScreen(SectorDef& sector, Vec3 way, float width, float widthOnScreen) {
  const Vec3 toSide = CameraManager::Instance().GetXZPlatVectorSubXDirectNormal(way);
  const float angle = engine::signedAngleAboutUp(toSide, way);
  const float first = std::max(-halfOf(widthOnScreen), angle - halfOf(width));
  const float last = std::min(halfOf(widthOnScreen), angle + halfOf(width));
  sector.forward = engine::rotateAboutUp(toSide, (first + last) / 2);
  sector.angle = last - first;
}

}  // namespace

void AIMoveHub::Reset() {
  state_.aIMoveList.clear();  // it keeps its memory
  state_.curStateTimeSecond = 0;
  state_.maxStateStayTimeSecond = -1;
}

void AIMoveHub::SetAIMoveConfig(std::span<const int> ruleIDs) {
  Reset();
  const auto* table = ResourcesManager::Instance().SOLoader.GetSO<ResAIMoveSO>();
  for (const int id : ruleIDs)
    if (const ResAIMove* rule = table ? table->find(id) : nullptr) state_.aIMoveList.push_back(rule);
}

// Of several rules that hold the last one decides. When none does, the monster keeps its way, and the next frame
// asks again.
void AIMoveHub::Update(const BaseActor& player) {
  state_.curStateTimeSecond += Timer::Instance().DeltaTime();
  if (state_.curStateTimeSecond < state_.maxStateStayTimeSecond) return;
  const float distance = VectorUtils::GetXZPlatDistance(subject_.position(), player.position());
  for (const ResAIMove* rule : state_.aIMoveList)
    if (isWithin(rule->conditionDistanceParams, distance)) ChangeAIMoveStatus(*rule, player.position());
  if (state_.aIMoveList.empty()) walkTo(subject_.position());
}

void AIMoveHub::ChangeAIMoveStatus(const ResAIMove& rule, Vec3 player) {
  state_.curStateTimeSecond = 0;
  state_.maxStateStayTimeSecond = rule.randomPointInterval;
  if (const auto place = FindTargetPos(rule, player)) walkTo(*place);
}

// --- places ---

// None: the rule leaves the way as it is.
std::optional<Vec3> AIMoveHub::FindTargetPos(const ResAIMove& rule, Vec3 player) const {
  const bool isAroundSelf = rule.moveTargetCamp == ResAIMoveTargetType::Self;
  const Vec3 center = isAroundSelf ? subject_.position() : player;
  if (rule.mainDecision == ResAIMovePointDecision::None) return center;
  if (rule.mainDecision != ResAIMovePointDecision::LinkLine) return {};

  const Vec3 way = VectorUtils::GetXZPlatVectorAtoB(center, isAroundSelf ? player : subject_.position());
  const float turn = argumentOf(rule.mainDecisionArgs, 0), width = argumentOf(rule.mainDecisionArgs, 1);
  SectorDef sector{.center = center,
                   .forward = engine::rotateAboutUp(way, turn),
                   .minRadius = argumentOf(rule.randomPointRadius, 0),
                   .maxRadius = argumentOf(rule.randomPointRadius, 1),
                   .angle = width};
  if (rule.secondDecision == ResAIMovePointDecision::LinkLine) return {};
  if (rule.secondDecision == ResAIMovePointDecision::LinkLineSubX)
    cutAlongScreen(sector, way, width, argumentOf(rule.secondDecisionArgs, 0));
  return FindTargetPosByRandom(sector);
}

Vec3 AIMoveHub::FindTargetPosByRandom(const SectorDef& sector) const {
  NavMap& map = *GameManager::Instance().navMap;
  const int node = map.FindTargetNodeByRandom(sector);
  return node == NavMap::none ? subject_.position() : map.centerOf(node);
}

// The place may lie in a wall: then the monster goes to the nearest free one.
void AIMoveHub::walkTo(Vec3 place) { subject_.targeting.SetTargetPos(place, FindSimilarNodeType::Cross); }

}  // namespace game
