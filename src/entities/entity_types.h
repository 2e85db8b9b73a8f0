// The enums that classify entities in a fight: camp, state and hurt box type.
#pragma once

namespace game {

// An actor's camp is always Player or Enemy.
enum class EntityCamp { None = 0, Player = 1, Ally = 2, Enemy = 3, Neutral = 4 };

// Returns EntityCamp::None for a camp without opponents.
constexpr EntityCamp GetOppoCamp(EntityCamp camp) {
  if (camp == EntityCamp::Player) return EntityCamp::Enemy;
  return camp == EntityCamp::Enemy ? EntityCamp::Player : EntityCamp::None;
}

// RFree and RSkill are an actor's sub-states of Running.
enum class EntityStateID { None = 0, Prepare = 1, Running = 2, RFree = 3, RSkill = 4, Death = 5 };

// Weak is a weak point. Repeat is no collider: it selects the mark above the hero that shows a repeated skill.
enum class HurtBoxType { Normal = 0, Weak = 1, Repeat = 2 };

}  // namespace game
