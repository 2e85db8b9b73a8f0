// The seven hero attributes that levels and weapons increase. The ids are the game's common attribute ids.
#pragma once

#include "framework/tables/rows/weapon_tables.h"

namespace game {

namespace HeroAttributeID {
enum : int { Attack = 1, Defense = 2, MaxHP = 3, Movespeed = 4, Attackspeed = 5, CritRatio = 6, CritDamage = 7 };
}

constexpr bool isHeroAttribute(int id) {
  return id >= HeroAttributeID::Attack && id <= HeroAttributeID::CritDamage;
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
