// An actor's table row, its attributes, and the state that several of its parts share. State that only one part
// needs lives in that part. Owned by the actor; each new life starts with a fresh ActorState.
#pragma once

#include <span>
#include <vector>

#include "engine/core/math.h"
#include "entities/entity_data.h"
#include "entities/skill_effect.h"
#include "entities/to_int.h"

namespace game {

struct ResActor;
struct ResChapterMonsterAdj;
struct ResLevelMonsterAdj;
struct ResRoomMonsterAdj;

// The values that change during play.
struct ActorState {
  int CurHp = 0;           // may be negative
  int ParentActorID = -1;  // the actor's own uid
  float lifeTime = -1;     // seconds left; -1 if unlimited
  bool IsPlayer = false;
  bool isKillReported = false;      // a hit has told its attacker of this death
  bool IsMoveable = true;           // false stops the NavMoveComponent
  bool IsRotateable = true;         // false locks the rotation
  float ActorTimeScale = 1;         // 0 during hit-stop
  engine::Vec3 TargetPos{0, 0, 0};  // pathfinding goal; set it with ActorTargeting::SetTargetPos

  engine::Vec3 MoveDirection{0, 0, 0};  // normalized, or zero
  float RealMoveSpeed = 0;

  double StiffEndTick = 0;           // game time at which the stun ends
  bool OnStiff = false;              // the current state has applied the stun
  bool NeedInterruptAction = false;  // asks the current state to stop the action
  float StoicTimeMS = 0;             // invulnerability left

  std::vector<int> CollidedFoUids;  // flying objects that touch the actor

  friend bool operator==(const ActorState&, const ActorState&) = default;
};

class ActorData final : public EntityData, public ActorState {
 public:
  explicit ActorData(const ResActor& res);

  const ResActor& res;                       // immutable
  const ResAnimationConfig* sleepAniConfig;  // each null if the row names none
  const ResAnimationConfig* reviveAniConfig;
  const ResAnimationConfig* moveAniConfig;
  const ResAnimationConfig* onHurtAniConfig;
  const ResAnimationConfig* deathAniConfig;

  // Restores the row's values and full HP.
  void Reset();

  // --- attributes ---
  int MaxHP() const { return truncated(valueOf(EntityAttributeMap::MaxHP)); }
  float Attack() const { return valueOf(EntityAttributeMap::Attack); }
  float Defense() const { return truncatedValue(EntityAttributeMap::Defense); }
  float MoveSpeed() const { return valueOf(EntityAttributeMap::Movespeed); }
  float AttackSpeed() const { return valueOf(EntityAttributeMap::Attackspeed); }
  float CritRatio() const { return valueOf(EntityAttributeMap::CritRatio); }
  float CritDamage() const { return valueOf(EntityAttributeMap::CritDamage); }
  float HurtReduce() const { return truncatedValue(EntityAttributeMap::HurtReduce); }
  float DamageEnhance() const { return truncatedValue(EntityAttributeMap::DamageEnhance); }
  float SizeX() const { return valueOf(EntityAttributeMap::SizeX); }
  float SizeY() const { return valueOf(EntityAttributeMap::SizeY); }
  float SizeZ() const { return valueOf(EntityAttributeMap::SizeZ); }
  float Radius() const { return valueOf(EntityAttributeMap::Radius); }
  int EvolutionEmblemDrop() const { return floored(valueOf(EntityAttributeMap::EvoDrop)); }
  int PrimusHorn() const { return floored(valueOf(EntityAttributeMap::PrimalDrop)); }
  int SwordHorn() const { return floored(valueOf(EntityAttributeMap::SwordDrop)); }

  bool IsNormalAttackFobidden() const { return valueOf(EntityAttributeMap::NormalAttackForbid) > 0; }
  bool IsSpecialAttackFobidden() const { return valueOf(EntityAttributeMap::SpecialAttackForbid) > 0; }
  bool IsRollingFobidden() const { return valueOf(EntityAttributeMap::RollingForbid) > 0; }
  bool IsMovingFobidden() const { return valueOf(EntityAttributeMap::MoveForbid) > 0; }
  bool IsRotateFobidden() const { return valueOf(EntityAttributeMap::RotateForbid) > 0; }

  // Add and remove temporary attribute modifiers. When MaxHP changes, CurHp keeps its ratio to it.
  void SetAttrModified(int source, EntityAttributeMap id, AttributeModifiedType type, int group, float value);
  void RemoveAttrModified(int source, EntityAttributeMap id, AttributeModifiedType type, int group);

  // Scales a newly created monster by chapter, level and room. A missing row changes nothing.
  void scale(const ResChapterMonsterAdj* chapter, const ResLevelMonsterAdj* level, const ResRoomMonsterAdj* room);

  // Recomputes the hero's attributes from level, weapons, talents and global buffs. Its HP is refilled, or keeps
  // its ratio to MaxHP.
  void RefreshLevelAttribute(bool refillsHP = true);

  CacheSourceData GetCacheSourceData(ResElementType element) const;

  void SetMoveDirection(engine::Vec3 direction);

 private:
  float truncatedValue(EntityAttributeMap id) const { return static_cast<float>(truncated(valueOf(id))); }
  void setRowAttributes();
  void setBase(EntityAttributeMap id, float value) { attributes[id].ChangeBaseValue(value); }
  void keepHPRatio(int oldMaxHP);
};

}  // namespace game
