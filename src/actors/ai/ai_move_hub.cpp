#include "actors/ai/ai_move_hub.h"

#include <algorithm>

#include "actors/ai/ai_conditions.h"
#include "actors/base_actor.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/ai_tables.h"
#include "framework/timer.h"
#include "framework/util/vector_utils.h"
#include "presentation/camera/camera_manager.h"

namespace game {
namespace {

using engine::Vec3;

// Returns a sector's half angle. A full circle gets 360, so that it still covers everything when rotated.
float halfOf(float width) { return width >= 360 ? 360 : width / 2; }

// Sets `sector` to the intersection of a sector around `direction` and one around the screen's horizontal, on the
// side that `direction` points to. If they don't overlap, its angle is negative.
void cutAlongScreen(SectorDef& sector, Vec3 direction, float width, float widthOnScreen) {
  const Vec3 toSide = CameraManager::Instance().GetXZPlatVectorSubXDirectNormal(direction);
  const float angle = engine::signedAngleAboutUp(toSide, direction);
  const float first = std::max(-halfOf(widthOnScreen), angle - halfOf(width));
  const float last = std::min(halfOf(widthOnScreen), angle + halfOf(width));
  sector.forward = engine::rotateAboutUp(toSide, (first + last) / 2);
  sector.angle = last - first;
}

}  // namespace

void AIMoveHub::Reset() {
  state_.aIMoveList.clear();  // The list keeps its capacity.
  state_.curStateTimeSecond = 0;
  state_.maxStateStayTimeSecond = -1;
}

void AIMoveHub::SetAIMoveConfig(std::span<const int> ruleIDs) {
  Reset();
  const SOLoader& tables = ResourcesManager::Instance().SOLoader;
  for (const int id : ruleIDs)
    if (const ResAIMove* rule = tables.findRow<ResAIMoveSO>(id)) state_.aIMoveList.push_back(rule);
}

// If several rules match, the last one wins. If none does, the monster keeps its goal, and the rules are checked
// again in the next frame.
void AIMoveHub::Update(const BaseActor& hero) {
  state_.curStateTimeSecond += Timer::Instance().DeltaTime();
  if (state_.curStateTimeSecond < state_.maxStateStayTimeSecond) return;
  const float distance = VectorUtils::GetXZPlatDistance(subject_.position(), hero.position());
  for (const ResAIMove* rule : state_.aIMoveList)
    if (isWithin(rule->conditionDistanceParams, distance)) ChangeAIMoveStatus(*rule, hero.position());
  if (state_.aIMoveList.empty()) walkTo(subject_.position());
}

void AIMoveHub::ChangeAIMoveStatus(const ResAIMove& rule, Vec3 hero) {
  state_.curStateTimeSecond = 0;
  state_.maxStateStayTimeSecond = rule.randomPointInterval;
  if (const auto pos = FindTargetPos(rule, hero)) walkTo(*pos);
}

// --- destinations ---

// Returns nullopt if the rule leaves the goal unchanged.
std::optional<Vec3> AIMoveHub::FindTargetPos(const ResAIMove& rule, Vec3 hero) const {
  const bool isAroundSelf = rule.moveTargetCamp == ResAIMoveTargetType::Self;
  const Vec3 center = isAroundSelf ? subject_.position() : hero;
  if (rule.mainDecision == ResAIMovePointDecision::None) return center;
  if (rule.mainDecision != ResAIMovePointDecision::LinkLine) return {};

  const Vec3 direction = VectorUtils::GetXZPlatVectorAtoB(center, isAroundSelf ? hero : subject_.position());
  const float rotation = argumentOf(rule.mainDecisionArgs, 0), width = argumentOf(rule.mainDecisionArgs, 1);
  SectorDef sector{.center = center,
                   .forward = engine::rotateAboutUp(direction, rotation),
                   .minRadius = argumentOf(rule.randomPointRadius, 0),
                   .maxRadius = argumentOf(rule.randomPointRadius, 1),
                   .angle = width};
  if (rule.secondDecision == ResAIMovePointDecision::LinkLine) return {};
  if (rule.secondDecision == ResAIMovePointDecision::LinkLineSubX)
    cutAlongScreen(sector, direction, width, argumentOf(rule.secondDecisionArgs, 0));
  return FindTargetPosByRandom(sector);
}

Vec3 AIMoveHub::FindTargetPosByRandom(const SectorDef& sector) const {
  NavMap& map = *GameManager::Instance().navMap;
  const int node = map.FindTargetNodeByRandom(sector);
  return node == NavMap::none ? subject_.position() : map.centerOf(node);
}

// If the position is inside a wall, the monster walks to the nearest free cell.
void AIMoveHub::walkTo(Vec3 pos) { subject_.targeting.SetTargetPos(pos, FindSimilarNodeType::Cross); }

}  // namespace game
