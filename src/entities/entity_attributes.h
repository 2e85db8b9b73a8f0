// The attributes of one entity, side by side in memory and found by their ids without a search. An actor has all
// of them, others those that they were given.
#pragma once

#include <array>
#include <bitset>
#include <cstddef>

#include "entities/base_attribute.h"

namespace game {

// The five that forbid something count who does: above 0 it is forbidden. The elements stand in the order of
// ResElementType; Wood has the places named Water.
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

// All ids, in the order in which the attributes lie in memory.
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
    has_.set(placeOf(id));
    attributes_[placeOf(id)] = BaseAttribute(base);
  }
  bool has(EntityAttributeMap id) const { return placeOf(id) < attributeIds.size() && has_[placeOf(id)]; }

  // Of one that it has.
  BaseAttribute& operator[](EntityAttributeMap id) { return attributes_[placeOf(id)]; }
  const BaseAttribute& operator[](EntityAttributeMap id) const { return attributes_[placeOf(id)]; }

  void clearModified() {
    for (BaseAttribute& attribute : attributes_) attribute.ClearAllModified();
  }

  friend bool operator==(const EntityAttributes&, const EntityAttributes&) = default;

 private:
  // Beyond the end for an id that there is not: tables and buffs name them by number.
  static constexpr std::size_t placeOf(EntityAttributeMap id) {
    const auto number = static_cast<std::size_t>(id);
    return number < places_.size() ? places_[number] : attributeIds.size();
  }
  static constexpr auto places_ = [] {
    std::array<unsigned char, static_cast<std::size_t>(EntityAttributeMap::SwordDrop) + 1> places{};
    places.fill(attributeIds.size());
    for (std::size_t i = 0; i < attributeIds.size(); ++i)
      places[static_cast<std::size_t>(attributeIds[i])] = static_cast<unsigned char>(i);
    return places;
  }();

  std::array<BaseAttribute, attributeIds.size()> attributes_;
  std::bitset<attributeIds.size()> has_;
};

}  // namespace game
