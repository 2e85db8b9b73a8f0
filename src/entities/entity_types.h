// What all that takes part in a fight is sorted by: its side, its state, and the boxes by which it can be hit.
#pragma once

namespace game {

// Actors are only ever Player or Enemy.
enum class EntityCamp { None = 0, Player = 1, Ally = 2, Enemy = 3, Neutral = 4 };

// None for a side without opponents.
constexpr EntityCamp GetOppoCamp(EntityCamp camp) {
  if (camp == EntityCamp::Player) return EntityCamp::Enemy;
  return camp == EntityCamp::Enemy ? EntityCamp::Player : EntityCamp::None;
}

// RFree and RSkill are what an actor does while it is Running.
enum class EntityStateID { None = 0, Prepare = 1, Running = 2, RFree = 3, RSkill = 4, Death = 5 };

// Weak: a weak point. Repeat only names a mark above the hero: a skill has come twice.
enum class HurtBoxType { Normal = 0, Weak = 1, Repeat = 2 };

}  // namespace game
