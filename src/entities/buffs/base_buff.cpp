/*
 * Runs the part of a buff that is common to all of them: effects on its subject, the icon, the
 * lifetime and the stack count. Update() counts the lifetime down and then calls the UpdateBuff()
 * hook, while OnStack() and Destack() change the numbers that NeedDestroy() tests. Nothing here
 * deletes a buff.
 */
#include "entities/buffs/base_buff.h"

#include <algorithm>

#include "entities/base_entity.h"
#include "entities/entity_data.h"
#include "framework/entity_type.h"
#include "framework/event_system.h"
#include "framework/tables/rows/buff_tables.h"
#include "framework/timer.h"

namespace game {

void BaseBuff::OnCreate() { playPermanentVfx(); }

void BaseBuff::playPermanentVfx() {
  permanentVfx_.clear();
  // An unknown name stores -1, which RemoveEffect() later ignores because the entity never tracked
  // it.
  for (const std::string& name : res->permanentVFX)
    permanentVfx_.push_back(Subject->PlayEffect(name, Subject->onBody()));
}

void BaseBuff::ShowPermanentVfx(bool isShown) const {
  for (const int effect : permanentVfx_) Subject->ShowEffect(effect, isShown);
}

void BaseBuff::OnApply() {
  Subject->PlayEffects(res->applyVFX, Subject->onBody());
  showIcon(Stack);
}

void BaseBuff::ExecuteEffects() { Subject->PlayEffects(res->triggerVFX, Subject->onBody()); }

void BaseBuff::OnDestroy() {
  Subject->PlayEffects(res->endVFX, Subject->onBody());
  for (const int effect : permanentVfx_) Subject->RemoveEffect(effect);
  permanentVfx_.clear();
  // Zero stacks are posted even if Stack is still above 0, as when the lifetime ran out.
  showIcon(0);
}

// Only actors have an HP bar with buff icons.
void BaseBuff::showIcon(int stacks) const {
  if (res->display && Subject->Data->Type == EntityType::Actor)
    EventSystem::Instance().PostEvent(EventType::BuffIcon, {Subject->Data->Uid, Uid, res->iconPath, stacks});
}

void BaseBuff::Update() {
  if (NeedDestroy()) return;
  if (lifetime != -1) {
    lifetime -= Timer::Instance().DeltaTime();
    // Clamp it, because landing on exactly -1 would make the buff permanent.
    if (lifetime < 0) lifetime = 0;
  }
  // This still runs in the frame in which the lifetime reaches 0; from the next one on, the check
  // at the top returns early.
  UpdateBuff();
}

// Only changes the numbers; the icon gets the new count from OnApply(). With 3 seconds left, a row
// that adds 5 with a maximum of 6 gives 6.
void BaseBuff::OnStack(const ResBuff& added) {
  if (added.stackType == ResBuffStackType::AddLifeTime && lifetime != -1)  // A permanent buff stays permanent.
    lifetime = std::min(lifetime + added.lifetime, added.maxLifetime);
  if (added.stackType == ResBuffStackType::RefreshTime) lifetime = added.lifetime;
  Stack = std::min(Stack + 1, maxStacks);
}

void BaseBuff::Destack(int destackNum) {
  // Reaching 0 makes NeedDestroy() true; removing 3 of 2 stacks gives 0, not -1.
  Stack = std::max(0, Stack - destackNum);
  showIcon(Stack);
}

}  // namespace game
