// What the elemental statuses and reactions share. They take their numbers from the run's BattleMisc at the moment
// of use, and all that they do counts as the hero's doing, whoever applied them.
#pragma once

#include <limits>

#include "entities/base_attribute.h"
#include "entities/buffs/base_buff.h"
#include "entities/buffs/battle_misc.h"
#include "entities/entity_attributes.h"
#include "framework/timer.h"

namespace game {

class BaseActor;

class ElementBuff : public BaseBuff {
 protected:
  static const BattleMisc& misc();
  static BaseActor* hero();  // null if there is none

  // Runs a skill effect from the hero. Without a hero, nothing happens.
  static void runAsHero(int effectID, BaseEntity* target, const SkillEffectExpansionStruct& ext);
  // Returns the context of a reaction's hit, whose damage number is marked.
  static SkillEffectExpansionStruct reactionHit(ResElementType element, float strength) {
    return {.AttackEnhance = strength, .ElementType = element, .Transformed = true};
  }

  // --- only for the buffs that actors have ---
  BaseActor& owner() const;
  void setModifier(EntityAttributeMap attribute, AttributeModifiedType type, float value) const;  // replaces it
  void removeModifier(EntityAttributeMap attribute, AttributeModifiedType type) const;
};

// The schedule of a buff that acts at an interval. It is due at once, and does not catch up after a long frame.
struct TickSchedule {
  float interval = 0;
  double lastTick = -std::numeric_limits<double>::infinity();

  bool isDue() const { return Timer::Instance().elapsedTime() > lastTick + interval; }
  void restart() { lastTick = Timer::Instance().elapsedTime(); }
};

}  // namespace game
