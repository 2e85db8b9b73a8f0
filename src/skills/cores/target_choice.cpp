/*
 * Picks an enemy or a spot on behalf of a skill. find() must come first: it collects the living
 * enemies in range and stores the center and the near range, from which preferred() and spot()
 * then choose. The collected pointers are not checked again, so a choice belongs right after its
 * search.
 */
#include "skills/cores/target_choice.h"

#include <algorithm>
#include <cmath>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/util/random_utils.h"
#include "framework/util/vector_utils.h"

namespace game {
namespace {

std::span<BaseActor* const> enemyCamp() {
  return GameManager::Instance().ActorManager->GetCampActors(EntityCamp::Enemy);
}

float measured(engine::Vec3 a, engine::Vec3 b, TargetChoice::Measure measure) {
  return measure == TargetChoice::Measure::InSpace ? glm::distance(a, b) : VectorUtils::GetXZPlatDistance(a, b);
}

}  // namespace

TargetChoice& TargetChoice::find(engine::Vec3 center, float range, Measure measure) {
  center_ = center;
  nearRange_ = range * GameConfig::SkillPriorityDistance;
  found_.clear();
  for (BaseActor* enemy : enemyCamp())
    if (enemy->IsAlive() && measured(center, enemy->position(), measure) <= range) found_.push_back(enemy);
  return *this;
}

// Picks at random from the best group that has anyone: near enemies within the priority angle of
// the aim, then other near ones, then all that were found. Returns null if find() found none.
BaseActor* TargetChoice::preferred(engine::Vec3 aim, Measure nearness) {
  near_.clear();
  aimedAt_.clear();
  // A zero vector means that there is no aim, so aimedAt_ stays empty and the direction plays no
  // part.
  const bool isAimed = aim != engine::Vec3{0, 0, 0};
  for (BaseActor* enemy : found_) {
    if (measured(center_, enemy->position(), nearness) > nearRange_) continue;
    const float angle = engine::signedAngleAboutUp(VectorUtils::GetXZPlatVector(aim),
                                                   VectorUtils::GetXZPlatVectorAtoB(center_, enemy->position()));
    (isAimed && std::abs(angle) <= GameConfig::SkillPriorityAngle ? aimedAt_ : near_).push_back(enemy);
  }
  return oneOf(!aimedAt_.empty() ? aimedAt_ : !near_.empty() ? near_ : found_);
}

engine::Vec3 TargetChoice::spot(engine::Vec3 aim) {
  const BaseActor* target = preferred(aim);
  return target ? target->position() : emptySpot(aim);
}

engine::Vec3 TargetChoice::emptySpot(engine::Vec3 aim) const {
  const bool isAimed = aim != engine::Vec3{0, 0, 0};
  const engine::Vec3 direction = isAimed ? engine::normalized(aim) : randomGroundDirection();
  // The lower limit above zero keeps an aimed spot off the center, on the side of the aim.
  return center_ + direction * RandomUtils::GetRandom(isAimed ? 0.001f : 0.0f, nearRange_);
}

BaseActor* TargetChoice::oneOf(const std::vector<BaseActor*>& actors) {
  if (actors.empty()) return nullptr;
  // The upper bound is exclusive: three actors give an index from 0 to 2.
  return actors[static_cast<std::size_t>(RandomUtils::GetRandom(0, static_cast<int>(actors.size())))];
}

engine::Vec3 randomGroundDirection() {
  const float x = RandomUtils::GetRandom(-1.0f, 1.0f);
  const float z = RandomUtils::GetRandom(-1.0f, 1.0f);
  return engine::normalized(engine::Vec3{x, 0, z});
}

bool isEnemyWithin(engine::Vec3 center, float range) {
  return std::ranges::any_of(enemyCamp(), [=](const BaseActor* enemy) {
    // An enemy exactly at the range counts, as it does in find().
    return enemy->IsAlive() && glm::distance(center, enemy->position()) <= range;
  });
}

// This doesn't ask IsAlive(), so a dead enemy counts for as long as the camp lists it.
bool isAnyEnemyPresent() { return !enemyCamp().empty(); }

}  // namespace game
