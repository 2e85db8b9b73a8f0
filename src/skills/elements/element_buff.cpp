/*
 * Gives elemental buffs access to the run's settings, the hero and the subject's attributes. The
 * hero and the settings are looked up at each call, so a changed hero takes effect at once.
 */
#include "skills/elements/element_buff.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "framework/game_manager.h"

namespace game {

const BattleMisc& ElementBuff::misc() { return *GameManager::Instance().Misc; }

BaseActor* ElementBuff::hero() { return GameManager::Instance().ActorManager->PlayerActor(); }

void ElementBuff::runAsHero(int effectID, BaseEntity* target, const SkillEffectExpansionStruct& ext) {
  if (BaseActor* source = hero()) SkillEffect::Event(source, target, effectID, ext);
}

// The cast is unchecked, so Subject must be set and must be an actor.
BaseActor& ElementBuff::owner() const { return static_cast<BaseActor&>(*Subject); }

void ElementBuff::setModifier(EntityAttributeMap attribute, AttributeModifiedType type, float value) const {
  owner().data.SetAttrModified(Uid, attribute, type, 0, value);
}

void ElementBuff::removeModifier(EntityAttributeMap attribute, AttributeModifiedType type) const {
  // Removal has to name the same Uid, attribute and type that setModifier used.
  owner().data.RemoveAttrModified(Uid, attribute, type, 0);
}

}  // namespace game
