/*
 * Gives the weapon cores what they share: due repeats, the damage sum, and events for effects and
 * icons.
 */
#include "skills/weapons/weapon_core.h"

#include "actors/base_actor.h"
#include "framework/event_system.h"

namespace game {

void WeaponCore::UpdateBuff() {
  SkillCore::UpdateBuff();
  castDueRepeat();
}

// The percentages add up before they multiply: 150, 20 and a bonus of 30 give 3.
float WeaponCore::damageFactor(Slot slot, int bonus) const {
  return 1 + argument(slot) / 100 + GetAdditionalValue(slot) / 100 + static_cast<float>(bonus) / 100;
}

void WeaponCore::run(int effectID, BaseEntity* target, const SkillEffectExpansionStruct& ext) const {
  SkillEffect::Event(Subject, target, effectID, ext);
}

void WeaponCore::showCount(int iconUid, std::string_view icon, int count) const {
  EventSystem::Instance().PostEvent(EventType::BuffIcon, {owner().data.Uid, iconUid, icon, count});
}

}  // namespace game
