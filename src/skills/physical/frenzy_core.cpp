/*
 * Speeds up the owner's attacks and movement for a time. A cast starts the frenzy or moves its
 * end, advance watches for that end, and calmDown takes everything back. The flag onFrenzy_ keeps
 * both sides in step: the modifiers are set only when it turns true, and removed only when it
 * turns false.
 */
#include "skills/physical/frenzy_core.h"

#include <utility>

#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "framework/event_system.h"
#include "framework/tables/arguments.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"

namespace game {

const engine::Fields& FrenzyCoreArguments::fields() {
  using A = FrenzyCoreArguments;
  static const engine::Fields list = engine::Fields::of<A>(
      CoreArguments::fields(), {
                                   {"AttackSpeed", &A::AttackSpeed, "percent", requiredArgument},
                                   {"MoveSpeed", &A::MoveSpeed, "percent", requiredArgument},
                               });
  return list;
}

float FrenzyCore::duration() const { return quickened(&CoreArguments::Duration, common().Duration()); }

// A use during a frenzy only sets a new end.
ElementCore::Outcome FrenzyCore::cast(engine::Vec3) {
  // The end is counted from now, and no time is added up: a frenzy of 5 seconds that is used again
  // after 3 ends at 8, not at 10.
  endTick_ = Timer::Instance().elapsedTime() + duration();
  AudioManager::Instance().PlaySound(ElementVFXConst::FrenzySFX);
  // A running frenzy stops here, so it keeps the modifiers of its first use and plays no second
  // effect.
  if (std::exchange(onFrenzy_, true)) return Outcome::Spent;

  ActorData& data = owner().data;
  data.SetAttrModified(Uid, EntityAttributeMap::Attackspeed, AttributeModifiedType::Ratio, 0, AttackSpeed());
  data.SetAttrModified(Uid, EntityAttributeMap::Movespeed, AttributeModifiedType::Ratio, 0, MoveSpeed());
  vfxID_ = owner().PlayEffect(ElementVFXConst::FrenzyVFX, owner().onBody());
  showFrenzyIcon();
  return Outcome::Spent;
}

void FrenzyCore::advance() {
  // This also holds when there is no frenzy, and calmDown then returns at once.
  if (endTick_ < Timer::Instance().elapsedTime()) calmDown();
}

void FrenzyCore::OnDestroy() {
  ElementCore::OnDestroy();
  // The modifiers sit on the owner's data, so they would outlast the core if they weren't removed
  // here.
  calmDown();
}

// A frenzy goes on, but its visual effect has gone.
void FrenzyCore::endAttacks() {
  ElementCore::endAttacks();
  // The new id must be kept, or calmDown would later remove the old effect and leave this one
  // playing.
  if (onFrenzy_) vfxID_ = owner().PlayEffect(ElementVFXConst::FrenzyVFX, owner().onBody());
}

void FrenzyCore::calmDown() {
  if (!std::exchange(onFrenzy_, false)) return;
  // The uid, type and last argument have to match those in cast, so that the same modifiers are
  // found.
  for (const auto attribute : {EntityAttributeMap::Attackspeed, EntityAttributeMap::Movespeed})
    owner().data.RemoveAttrModified(Uid, attribute, AttributeModifiedType::Ratio, 0);
  owner().RemoveEffect(std::exchange(vfxID_, -1));
  // The flag is already false here, so the icon is posted with a count of 0.
  showFrenzyIcon();
}

void FrenzyCore::showFrenzyIcon() const {
  EventSystem::Instance().PostEvent(EventType::BuffIcon,
                                    {owner().data.Uid, Uid, ElementVFXConst::FrenzyIcon, onFrenzy_ ? 1 : 0});
}

}  // namespace game
