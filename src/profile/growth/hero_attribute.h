// The attributes of a hero. Levels and weapons increase the first seven, and only talents the others. The ids are
// the game's common attribute ids.
#pragma once

#include "framework/tables/rows/weapon_tables.h"

namespace game {

namespace HeroAttributeID {
enum : int {
  Attack = 1,
  Defense = 2,
  MaxHP = 3,
  Movespeed = 4,
  Attackspeed = 5,
  CritRatio = 6,
  CritDamage = 7,
  HurtReduce = 8,
  DamageEnhance = 9,
  PhysicsEnhance = 40,  // followed by one for each element
  PhysicsReduce = 50,   // likewise
};
}  // namespace HeroAttributeID

inline constexpr int heroElementCount = 5;

constexpr bool isHeroAttribute(int id) {
  return id >= HeroAttributeID::Attack && id <= HeroAttributeID::CritDamage;
}

constexpr bool isTalentOnlyAttribute(int id) {
  using namespace HeroAttributeID;
  const auto isOfElement = [id](int physics) { return id >= physics && id <= physics + heroElementCount; };
  return id == HurtReduce || id == DamageEnhance || isOfElement(PhysicsEnhance) || isOfElement(PhysicsReduce);
}

// `id` must satisfy isHeroAttribute().
inline float heroAttribute(const HeroAttributes& row, int id) {
  constexpr float HeroAttributes::*columns[] = {&HeroAttributes::atk,         &HeroAttributes::def,
                                                &HeroAttributes::hp,          &HeroAttributes::movespeed,
                                                &HeroAttributes::attackspeed, &HeroAttributes::critRatio,
                                                &HeroAttributes::critDamage};
  return row.*columns[id - 1];
}

}  // namespace game
