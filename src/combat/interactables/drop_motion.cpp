/*
 * Moves a drop in two separate motions, each with its own state, which Moving() advances. The hop
 * travels a random way along the ground while its height follows the two parabolas. The flight
 * chases the hero's current position, and its duration is fixed by the distance at its start.
 * ResetMoving() clears both, and only then can a second flight start.
 */
#include "combat/interactables/drop_motion.h"

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "combat/interactables/base_interactable.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"
#include "framework/util/vector_utils.h"

namespace game {
namespace {

// The hop is two half parabolas: up from its starting height, and down to the ground.
constexpr float initPosY = 0.2f;
constexpr float hopTime = GameConfig::FallingTimeSecond;
constexpr float rise = GameConfig::FallingHeight, descent = rise + initPosY;
// The time is shared in proportion to the heights. If FallingHeight were 0.9 and FallingTimeSecond
// 1, the drop would rise 0.9 in 0.45 s to a height of 1.1, then fall 1.1 in 0.55 s.
constexpr float riseTime = rise / (rise + descent) * hopTime, descentTime = hopTime - riseTime;
constexpr float riseGravity = 2 * rise / (riseTime * riseTime);
constexpr float descentGravity = 2 * descent / (descentTime * descentTime);

constexpr float flightHeight = 1;
constexpr float nearDistance = 20;  // up to here, a flight takes the shortest time

}  // namespace

void DropMotion::Moving() {
  // The flight comes second, so its position wins in a frame in which both move the drop.
  Falling();
  Recycling();
}

void DropMotion::ResetMoving() {
  OnRecycle = false;
  fall_ = {};
  recycle_ = {};
}

// --- the hop ---

void DropMotion::OpenFalling() {
  const float x = RandomUtils::GetRandomClampValue(GameConfig::FallingError);
  const float z = RandomUtils::GetRandomClampValue(GameConfig::FallingError);
  fall_ = {.isOpen = true, .velocity = engine::Vec3(x, 0, z) / hopTime};
}

void DropMotion::Falling() {
  if (!fall_.isOpen) return;
  if (fall_.flyingTickSecond >= hopTime) return CloseFalling();
  // The last step is cut short so that the drop doesn't overshoot: 0.95 s into a hop of 1 s, a
  // frame of 0.1 s moves it for 0.05 s.
  const float step = std::min(Timer::Instance().frameTime(), hopTime - fall_.flyingTickSecond);
  fall_.flyingTickSecond += Timer::Instance().frameTime();
  const engine::Vec3 moved = subject_.position() + fall_.velocity * step;
  subject_.RePos({moved.x, heightOfFall(), moved.z});
}

float DropMotion::heightOfFall() {
  const float s = fall_.flyingTickSecond;
  // The fall starts from the last height of the rise, which can lie under the peak, so the drop
  // may touch down early and is then held at 0.
  if (s > riseTime)
    return std::max(fall_.flyingTotalH - descentGravity * (s - riseTime) * (s - riseTime) / 2, 0.0f);
  fall_.flyingTotalH = initPosY + riseGravity * riseTime * s - riseGravity * s * s / 2;
  return fall_.flyingTotalH;
}

void DropMotion::CloseFalling() {
  fall_.isOpen = false;
  subject_.SetPosition(VectorUtils::GetXZPlatVector(subject_.position()));
}

// --- the flight to the hero ---

void DropMotion::OpenRecycle() {
  const BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor();
  if (recycle_.isOpen || !hero) return;
  // A distance of 30 gives 30 / 20 = 1.5 times the shortest time, unless the longest time is less.
  const float distance = VectorUtils::GetXZPlatDistance(subject_.position(), hero->position());
  recycle_ = {.isOpen = true,
              .recycleTimeSecond = std::clamp(distance / nearDistance * GameConfig::RecycleMinTimeSecond,
                                              GameConfig::RecycleMinTimeSecond, GameConfig::RecycleMaxTimeSecond)};
}

void DropMotion::Recycling() {
  const BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor();
  if (!recycle_.isOpen || recycle_.isRecycled || !hero) return;
  const engine::Vec3 from = VectorUtils::GetXZPlatVector(subject_.position()),
                     to = VectorUtils::GetXZPlatVector(hero->position());
  if (recycle_.recycleTickSecond >= recycle_.recycleTimeSecond) {
    recycle_.isRecycled = true;
    return flyTo(to);
  }
  const float step = Timer::Instance().DeltaTime();
  recycle_.recycleTickSecond += step;
  // It covers what is left of the way in what is left of the time. The last step ends at the hero.
  const float left = recycle_.recycleTimeSecond - recycle_.recycleTickSecond;
  // If 0.5 s are left after a step of 0.1 s, it covers a fifth of the way to the hero.
  flyTo(left > step ? from + (to - from) * (step / left) : to);
}

// SetPosition() moves the collider along, which is how the drop meets the hero.
void DropMotion::flyTo(engine::Vec3 ground) { subject_.SetPosition({ground.x, flightHeight, ground.z}); }

}  // namespace game
