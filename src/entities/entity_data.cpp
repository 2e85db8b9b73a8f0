#include "entities/entity_data.h"

#include "engine/core/log.h"

namespace game {
namespace {

// An unknown element falls back to Physics.
EntityAttributeMap ofElement(EntityAttributeMap physics, ResElementType element) {
  const bool isKnown = element >= ResElementType::Fire && element <= ResElementType::Poison;
  return static_cast<EntityAttributeMap>(static_cast<int>(physics) + (isKnown ? static_cast<int>(element) : 0));
}

}  // namespace

BaseAttribute& EntityData::GetAttribute(EntityAttributeMap id) {
  if (attributes.has(id)) return attributes[id];
  engine::logError("EntityData.GetAttribute: Entity [{}] doesn't has attribute [{}]. ", Uid, static_cast<int>(id));
  static BaseAttribute zero;
  return zero = BaseAttribute();  // discards changes by earlier callers
}

float EntityData::GetElementEnhanceValue(ResElementType element) const {
  return Type == EntityType::Actor ? valueOf(ofElement(EntityAttributeMap::PhysicsEnhance, element)) : 0;
}

float EntityData::GetElementReduceValue(ResElementType element) const {
  return Type == EntityType::Actor ? valueOf(ofElement(EntityAttributeMap::PhysicsReduce, element)) : 0;
}

}  // namespace game
