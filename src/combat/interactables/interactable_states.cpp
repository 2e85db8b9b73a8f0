/*
 * Takes an interactable from Prepare through Running to Death. Drops differ from the rest: they
 * fall in Prepare, and in both Prepare and Running they listen for a recall. The listeners only
 * set flags, and the next Update() of the state acts on them.
 */
#include "combat/interactables/interactable_states.h"

#include <utility>

#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_controller.h"
#include "framework/game_config.h"

namespace game {
namespace {

// The arguments of RECYCLE_ALL_FALLINGS. A radius of 0 or less calls every drop.
struct RecycleCall {
  // Reads four arguments, the centre's x, y and z and then the radius, so whoever sends the event
  // must pass them all in this order.
  explicit RecycleCall(EventArguments args)
      : center(args[0].floatValue(), args[1].floatValue(), args[2].floatValue()), radius(args[3].floatValue()) {}
  bool isForAll() const { return radius <= 0; }

  engine::Vec3 center;
  float radius;
};

}  // namespace

void InteractableStateBase::Reset() {
  EntityBaseState::Reset();
  recycleCalled_ = {};
}

void InteractableStateBase::listenForRecycle(EventSystem::Listener listener) {
  // The listeners capture the state, so the registration is a member: Leave() and Reset() end it
  // by assigning an empty one.
  recycleCalled_ = EventSystem::Instance().AddListener(EventType::RECYCLE_ALL_FALLINGS, std::move(listener));
}

// --- Prepare ---

void InteractableStatePrepare::Enter() {
  EntityBaseState::Enter();
  forceRunning_ = false;
  if (Subject.data.isDrop()) {
    listenForRecycle([this](EventArguments args) {
      // A call with a positive radius is ignored during Prepare. forceRunning_ ends this state at
      // its next update, and OnRecycle is the flag that Running reads.
      if (RecycleCall(args).isForAll()) Subject.motion.OnRecycle = forceRunning_ = true;
    });
    Subject.motion.OpenFalling();
  } else {
    Subject.controller().PlayBornAnimation();
  }
  Subject.PlayEffects(Subject.data.res.bornVFX, Subject.onBody());
}

void InteractableStatePrepare::Update() {
  EntityBaseState::Update();
  // Only a recalled drop has its fall cut short here. Otherwise the fall may go on into Running,
  // and Death closes it at the latest.
  if (forceRunning_) Subject.motion.CloseFalling();
  if (forceRunning_ || !Subject.data.isDrop() || hasLasted(GameConfig::FallingObjPreparingTick))
    curFSM.ChangeState(EntityStateID::Running);
}

// --- Running ---

void InteractableStateRunning::Enter() {
  EntityBaseState::Enter();
  Subject.PlayEffects(Subject.data.res.permanentEffect, Subject.onBody());
  if (!Subject.data.isDrop()) return;
  listenForRecycle([this](EventArguments args) {
    const RecycleCall call(args);
    if (call.isForAll() || glm::distance(Subject.position(), call.center) <= call.radius)
      Subject.motion.OnRecycle = true;
  });
}

void InteractableStateRunning::Update() {
  EntityBaseState::Update();
  if (Subject.data.isDrop()) {
    if (SubStateTimeSecondSinceEnter() >= Subject.data.res.recycleTime) Subject.motion.OnRecycle = true;
    // OpenRecycle() is called on every update that finds the flag set, not just on the first.
    if (Subject.motion.OnRecycle) Subject.motion.OpenRecycle();
  }
  if (IsTimeout() || Subject.data.EventDone) curFSM.ChangeState(EntityStateID::Death);
}

bool InteractableStateRunning::IsTimeout() const { return hasLasted(Subject.data.res.lifetime); }

// --- Death ---

void InteractableStateDeath::Enter() {
  EntityBaseState::Enter();
  Subject.retire();
  Subject.motion.CloseFalling();
  Subject.controller().PlayDeathAnimation();
  Subject.PlayEffects(Subject.data.res.deathVFX, Subject.onBody());
}

void InteractableStateDeath::Update() {
  EntityBaseState::Update();
  // The used interactable stays, along with its logic map, until this time has passed.
  if (!hasLasted(Subject.data.res.deathRemainTime)) return;
  Subject.DestroySelf();
  Subject.ClearLogicMap();
}

}  // namespace game
