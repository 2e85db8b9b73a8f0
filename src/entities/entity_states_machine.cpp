/*
 * Runs one state at a time, taken from a table with a slot per id that the states fill themselves
 * when constructed. A change leaves the old state, switches the pointer and then enters the new
 * one, and updates go only to the current state. Without a current state, updates do nothing and
 * the queries answer None or false.
 */
#include "entities/entity_states_machine.h"

#include <string_view>

#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "entities/base_entity.h"
#include "framework/timer.h"

namespace game {
namespace {

std::string_view nameOf(EntityStateID id) {
  constexpr std::string_view names[] = {"None", "Prepare", "Running", "RFree", "RSkill", "Death"};
  // The id is used as an index, so the build fails here if Death moves without a matching change
  // to the names.
  static_assert(std::size(names) == static_cast<std::size_t>(EntityStateID::Death) + 1);
  return names[static_cast<std::size_t>(id)];
}

}  // namespace

EntityBaseState::EntityBaseState(EntityStatesMachine& fsm, EntityStateID id) : curFSM(fsm), stateID_(id) {
  EntityBaseState*& slot = fsm.states_[static_cast<std::size_t>(id)];
  if (slot)
    engine::logError("EntityStatesMachine.AddState: ID [{}] is duplicated. ", nameOf(id));
  else
    slot = this;
}

void EntityBaseState::Enter() {
  if (engine::logsLevel(engine::LogLevel::Debug)) {
    const engine::Object* object = curFSM.subject().EntityGO.get();
    engine::logDebug(" [{}] Enter ActorState = [{}]", object ? object->name() : "", nameOf(stateID_));
  }
  secondsSinceEnter_ = 0;
}

void EntityBaseState::Update() { secondsSinceEnter_ += Timer::Instance().DeltaTime(); }

void EntityStatesMachine::Update() {
  if (curState_) curState_->Update();
}

void EntityStatesMachine::ChangeState(EntityStateID id) {
  if (curState_) curState_->Leave();
  // An id without a registered state gives null, which leaves the machine idle until the next
  // change.
  curState_ = GetState(id);
  if (curState_) curState_->Enter();
}

void EntityStatesMachine::Reset() {
  for (EntityBaseState* state : states_)
    if (state) state->Reset();
  curState_ = nullptr;
}

bool EntityStatesMachine::IsCurState(EntityStateID id) const {
  // The state's own id is tested too, so it matches even if an override of IsInState() looks only
  // at the nested state.
  return curState_ && (curState_->stateID() == id || curState_->IsInState(id));
}

EntityStateID EntityStatesMachine::GetCurState() const {
  return curState_ ? curState_->GetCurState() : EntityStateID::None;
}

EntityStateID EntityStatesMachine::CurStateID() const {
  return curState_ ? curState_->stateID() : EntityStateID::None;
}

}  // namespace game
