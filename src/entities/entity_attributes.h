// The attributes of one entity, stored contiguously and looked up by id in constant time. An actor has all of
// them; other entities have only those that were added.
#pragma once

#include <array>
#include <bitset>
#include <cstddef>

#include "entities/base_attribute.h"
#include "framework/tables/named_enum.h"

// Every attribute and its id in the tables, in ascending order. The enum, the storage and the names follow from
// this list. The five Forbid attributes are counters: the action is forbidden while the value is above 0. The
// elements are in the order of ResElementType; Wood uses the entries named Water.
// clang-format off
#define GAME_ATTRIBUTES(X)                                                                                   \
  X(None, 0) X(Attack, 1) X(Defense, 2) X(MaxHP, 3) X(Movespeed, 4) X(Attackspeed, 5) X(CritRatio, 6)        \
  X(CritDamage, 7) X(HurtReduce, 8) X(DamageEnhance, 9)                                                      \
  X(NormalAttackForbid, 21) X(SpecialAttackForbid, 22) X(RollingForbid, 23) X(MoveForbid, 24)                \
  X(RotateForbid, 25) X(Chaos, 26)                                                                           \
  X(PhysicsEnhance, 40) X(FireEnhance, 41) X(ThunderEnhance, 42) X(WaterEnhance, 43) X(EarthEnhance, 44)     \
  X(PoisonEnhance, 45)                                                                                       \
  X(PhysicsReduce, 50) X(FireReduce, 51) X(ThunderReduce, 52) X(WaterReduce, 53) X(EarthReduce, 54)          \
  X(PoisonReduce, 55)                                                                                        \
  X(Electrification, 60) X(LifeSteal, 71) X(SizeX, 90) X(SizeY, 91) X(SizeZ, 92) X(Radius, 100)              \
  X(GoldDrop, 200) X(DiamondDrop, 201) X(HpDropRate, 202) X(CardDropRate, 203) X(EvoDrop, 204)               \
  X(PrimalDrop, 205) X(SwordDrop, 206)
// clang-format on
NAMED_ENUM(EntityAttributeMap, GAME_ATTRIBUTES);

namespace game {

// All ids but None, in storage order.
inline constexpr auto attributeIds = [] {
  constexpr auto& list = engine::EnumNames<EntityAttributeMap>::list;
  std::array<EntityAttributeMap, std::size(list) - 1> ids{};
  for (std::size_t i = 0; i < ids.size(); ++i) ids[i] = static_cast<EntityAttributeMap>(list[i + 1].number);
  return ids;
}();

class EntityAttributes {
 public:
  void add(EntityAttributeMap id, float base) {
    has_.set(indexOf(id));
    attributes_[indexOf(id)] = BaseAttribute(base);
  }
  bool has(EntityAttributeMap id) const { return indexOf(id) < attributeIds.size() && has_[indexOf(id)]; }

  // The entity must have the attribute.
  BaseAttribute& operator[](EntityAttributeMap id) { return attributes_[indexOf(id)]; }
  const BaseAttribute& operator[](EntityAttributeMap id) const { return attributes_[indexOf(id)]; }

  void clearModified() {
    for (BaseAttribute& attribute : attributes_) attribute.ClearAllModified();
  }

  friend bool operator==(const EntityAttributes&, const EntityAttributes&) = default;

 private:
  // Returns the array size for an unknown id, which can occur because tables and buffs give ids as numbers.
  static constexpr std::size_t indexOf(EntityAttributeMap id) {
    const auto number = static_cast<std::size_t>(id);
    return number < indices_.size() ? indices_[number] : attributeIds.size();
  }
  static constexpr auto indices_ = [] {
    std::array<unsigned char, static_cast<std::size_t>(attributeIds.back()) + 1> indices{};
    indices.fill(attributeIds.size());
    for (std::size_t i = 0; i < attributeIds.size(); ++i)
      indices[static_cast<std::size_t>(attributeIds[i])] = static_cast<unsigned char>(i);
    return indices;
  }();

  std::array<BaseAttribute, attributeIds.size()> attributes_;
  std::bitset<attributeIds.size()> has_;
};

}  // namespace game
