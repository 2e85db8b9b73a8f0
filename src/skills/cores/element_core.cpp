/*
 * Takes a use of a skill through its checks, the cast and the cooldown, and in each update moves
 * what is in flight before casting a due repeat. Both ways of ending drop what is in flight before
 * the base class does its part.
 */
#include "skills/cores/element_core.h"

#include "entities/buffs/battle_misc.h"
#include "presentation/camera/camera_manager.h"

namespace game {

void ElementCore::OnDirUse(engine::Vec3 input) { use(CameraManager::Instance().ResultProjectVec3(input)); }

void ElementCore::use(engine::Vec3 dir) {
  if (hasEnded() || GetCharge() <= 0) return;
  const float coolDown = CD();  // The cast may change the attack speed, on which it depends.
  const Outcome outcome = cast(dir);
  if (outcome == Outcome::Refused) return;
  cd = coolDown;
  spendCharge();
  if (outcome == Outcome::MayRepeat) TryToDuplicate();
}

void ElementCore::UpdateBuff() {
  SkillCore::UpdateBuff();
  advance();
  castDueRepeat();
}

void ElementCore::OnDestroy() {
  dropInFlight();
  SkillCore::OnDestroy();
}

void ElementCore::endAttacks() {
  dropInFlight();
  SkillCore::endAttacks();
}

int ElementCore::Num() const { return counted(&CoreArguments::ExtraNum) + common().ExtraNum(); }

float ElementCore::damage() const {
  // The cards' percentage adds to the argument, while the run's multiplies: 20, 30 and 10 give 1.5
  // * 1.1 = 1.65.
  return (1 + argument(&CoreArguments::Damage) / 100 + GetAdditionalValue(&CoreArguments::Damage) / 100) *
         (1 + static_cast<float>(common().Damage()) / 100);
}

float ElementCore::size() const { return raised(&CoreArguments::Size, common().Size()); }

float ElementCore::quickened(Slot slot, int bonus) const {
  // 6 s with 30 from cards and a bonus of 20 become 6 * 100 / 150 = 4 s.
  return shortened(argument(slot), 100 + GetAdditionalValue(slot) + static_cast<float>(bonus));
}

}  // namespace game
