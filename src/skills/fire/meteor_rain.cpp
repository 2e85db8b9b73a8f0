/*
 * Spreads the meteors of one cast over time and over the enemies in range. Update releases the
 * meteors that are due and then updates those in flight, so a new one starts to aim in the same
 * frame. The first release uses the choice made at the cast, and the others go through findTarget,
 * which relies on visited_ to pass over enemies that have had their turn.
 */
#include "skills/fire/meteor_rain.h"

#include <algorithm>
#include <utility>

#include "actors/actor_manager.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"
#include "skills/fire/fire_core.h"

namespace game {

void MeteorRain::start(const FireCore& core, const FirstAim& first) {
  def_ = {
      .Size = core.size(), .Advanced = core.Advanced(), .Speed = core.speed(), .TraceSpeed = core.TraceSpeed()};
  foundDistance_ = core.FoundDistance();
  num_ = core.Num();
  released_ = 0;
  castTick_ = Timer::Instance().elapsedTime();
  first_ = first;
  visited_.clear();
}

void MeteorRain::Update(FireCore& core) {
  // The meteors are due at 0, 0.4 and 0.8 seconds after the cast. If the first update comes after
  // 0.9 seconds, the loop releases all three.
  for (; released_ < num_ && Timer::Instance().elapsedTime() >= castTick_ + interval * released_; ++released_)
    release(core);
  meteors_.update(core);
}

void MeteorRain::release(FireCore& core) {
  // The exchange leaves a blank choice behind, so later meteors search for a target.
  const FirstAim given = std::exchange(first_, {});
  if (given.forcepos) return meteors_.add().start(def_, *given.forcepos);

  const BaseActor* target = GameManager::Instance().ActorManager->GetActorByUid(given.targetID);
  // This also covers a first target that has gone since the cast.
  if (!target) target = findTarget(core);
  if (target) {
    visited_.push_back(target->data.Uid);
    return meteors_.add().start(def_, target->position(), target->data.Uid);
  }
  const engine::Vec3 direction = randomGroundDirection();
  meteors_.add().start(def_,
                       core.owner().position() + direction * RandomUtils::GetRandom(0.0f, foundDistance_ / 2));
}

// No enemy gets a second meteor before all have had one. Here the boundary of the range doesn't count.
const BaseActor* MeteorRain::findTarget(FireCore& core) {
  std::vector<BaseActor*>& candidates = core.search(foundDistance_).found();
  std::erase_if(candidates, [&](const BaseActor* enemy) {
    return glm::distance(core.owner().position(), enemy->position()) >= foundDistance_;
  });
  if (candidates.empty()) return nullptr;

  const auto isVisited = [this](const BaseActor* enemy) {
    return std::ranges::count(visited_, enemy->data.Uid) > 0;
  };
  // If uids 1 and 2 were visited and 3 was not, only 3 remains. Once all three were visited, the
  // record is cleared and all are candidates again, so the draw below never gets an empty list.
  if (std::ranges::all_of(candidates, isVisited)) visited_.clear();
  std::erase_if(candidates, isVisited);
  return TargetChoice::oneOf(candidates);
}

}  // namespace game
