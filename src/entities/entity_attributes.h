// The attributes of one entity, stored contiguously and looked up by id in constant time. An actor has all of
// them; other entities have only those that were added.
#pragma once

#include <array>
#include <bitset>
#include <cstddef>

#include "entities/base_attribute.h"

namespace game {

// The five Forbid attributes are counters: the action is forbidden while the value is above 0. The elements are in
// the order of ResElementType; Wood uses the entries named Water.
enum class EntityAttributeMap {
  None = 0,
  Attack = 1,
  Defense = 2,
  MaxHP = 3,
  Movespeed = 4,
  Attackspeed = 5,
  CritRatio = 6,
  CritDamage = 7,
  HurtReduce = 8,
  DamageEnhance = 9,
  NormalAttackForbid = 21,
  SpecialAttackForbid = 22,
  RollingForbid = 23,
  MoveForbid = 24,
  RotateForbid = 25,
  Chaos = 26,
  PhysicsEnhance = 40,
  FireEnhance = 41,
  ThunderEnhance = 42,
  WaterEnhance = 43,
  EarthEnhance = 44,
  PoisonEnhance = 45,
  PhysicsReduce = 50,
  FireReduce = 51,
  ThunderReduce = 52,
  WaterReduce = 53,
  EarthReduce = 54,
  PoisonReduce = 55,
  Electrification = 60,
  LifeSteal = 71,
  SizeX = 90,
  SizeY = 91,
  SizeZ = 92,
  Radius = 100,
  GoldDrop = 200,
  DiamondDrop = 201,
  HpDropRate = 202,
  CardDropRate = 203,
  EvoDrop = 204,
  PrimalDrop = 205,
  SwordDrop = 206,
};

// All ids, in storage order.
inline constexpr std::array attributeIds = [] {
  using enum EntityAttributeMap;
  return std::array{
      Attack,       Defense,      MaxHP,         Movespeed,          Attackspeed,         CritRatio,
      CritDamage,   HurtReduce,   DamageEnhance, NormalAttackForbid, SpecialAttackForbid, RollingForbid,
      MoveForbid,   RotateForbid, Chaos,         PhysicsEnhance,     FireEnhance,         ThunderEnhance,
      WaterEnhance, EarthEnhance, PoisonEnhance, PhysicsReduce,      FireReduce,          ThunderReduce,
      WaterReduce,  EarthReduce,  PoisonReduce,  Electrification,    LifeSteal,           SizeX,
      SizeY,        SizeZ,        Radius,        GoldDrop,           DiamondDrop,         HpDropRate,
      CardDropRate, EvoDrop,      PrimalDrop,    SwordDrop};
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
    std::array<unsigned char, static_cast<std::size_t>(EntityAttributeMap::SwordDrop) + 1> indices{};
    indices.fill(attributeIds.size());
    for (std::size_t i = 0; i < attributeIds.size(); ++i)
      indices[static_cast<std::size_t>(attributeIds[i])] = static_cast<unsigned char>(i);
    return indices;
  }();

  std::array<BaseAttribute, attributeIds.size()> attributes_;
  std::bitset<attributeIds.size()> has_;
};

}  // namespace game
