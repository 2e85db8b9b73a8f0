#include "entities/entity_data.h"

#include <algorithm>
#include <string>
#include <string_view>

#include "engine/core/log.h"

namespace game {
namespace {

// In the order of attributeIds.
constexpr std::string_view attributeNames[] = {
    "Attack",       "Defense",      "MaxHP",         "Movespeed",          "Attackspeed",         "CritRatio",
    "CritDamage",   "HurtReduce",   "DamageEnhance", "NormalAttackForbid", "SpecialAttackForbid", "RollingForbid",
    "MoveForbid",   "RotateForbid", "Chaos",         "PhysicsEnhance",     "FireEnhance",         "ThunderEnhance",
    "WaterEnhance", "EarthEnhance", "PoisonEnhance", "PhysicsReduce",      "FireReduce",          "ThunderReduce",
    "WaterReduce",  "EarthReduce",  "PoisonReduce",  "Electrification",    "LifeSteal",           "SizeX",
    "SizeY",        "SizeZ",        "Radius",        "GoldDrop",           "DiamondDrop",         "HpDropRate",
    "CardDropRate", "EvoDrop",      "PrimalDrop",    "SwordDrop"};
static_assert(std::size(attributeNames) == attributeIds.size());

// Content may give any number as an id. One without a name is shown as that number.
std::string nameOf(EntityAttributeMap id) {
  if (id == EntityAttributeMap::None) return "None";
  const auto found = std::ranges::find(attributeIds, id);
  if (found == attributeIds.end()) return std::to_string(static_cast<int>(id));
  return std::string(attributeNames[found - attributeIds.begin()]);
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
