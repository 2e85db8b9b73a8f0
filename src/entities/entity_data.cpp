#include "entities/entity_data.h"

#include <string>

#include "engine/core/log.h"

namespace game {
namespace {

// Content may give any number as an id. One without a name is shown as that number.
std::string nameOf(EntityAttributeMap id) {
  constexpr auto& names = engine::EnumNames<EntityAttributeMap>::names;
  const auto number = static_cast<std::size_t>(id);
  const bool hasName = number < names.size() && !names[number].empty();
  return hasName ? std::string(names[number]) : std::to_string(static_cast<int>(id));
}

// An unknown element falls back to Physics.
EntityAttributeMap ofElement(EntityAttributeMap physics, ResElementType element) {
  const bool isKnown = element >= ResElementType::Fire && element <= ResElementType::Poison;
  return static_cast<EntityAttributeMap>(static_cast<int>(physics) + (isKnown ? static_cast<int>(element) : 0));
}

}  // namespace

BaseAttribute& EntityData::GetAttribute(EntityAttributeMap id) {
  if (attributes.has(id)) return attributes[id];
  engine::logError("EntityData.GetAttribute: Entity [{}] doesn't has attribute [{}]. ", Uid, nameOf(id));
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
