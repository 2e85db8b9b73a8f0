// What is known of an actor: its row, its attributes, and what several of its parts read and write. What only one
// part needs stands there. Owned by the actor; a new life begins with a fresh ActorState.
#pragma once

#include <span>
#include <vector>

#include "engine/core/math.h"
#include "entities/entity_data.h"
#include "entities/skill_effect.h"
#include "entities/to_int.h"
#include "framework/tables/rows/actor_tables.h"

namespace game {

struct ResChapterMonsterAdj;
struct ResLevelMonsterAdj;
struct ResRoomMonsterAdj;

// All that changes in play.
struct ActorState {
  int CurHp = 0;           // may be below 0
  int ParentActorID = -1;  // its own uid
  float lifeTime = -1;     // seconds left; -1: no end
  bool IsPlayer = false;
  bool IsMoveable = true;           // its mover may move it
  bool IsRotateable = true;         // it may turn
  float ActorTimeScale = 1;         // of its own: 0 in a hit-stop
  engine::Vec3 TargetPos{0, 0, 0};  // where it walks by itself; set it by ActorTargeting::SetTargetPos

  engine::Vec3 MoveDirection{0, 0, 0};  // of length 1, or none
  float RealMoveSpeed = 0;

  double StiffEndTick = 0;           // game time
  bool OnStiff = false;              // the state that runs has taken note: all stands still
  bool NeedInterruptAction = false;  // the same state ends the action
  float StoicTimeMS = 0;             // so long nothing hits it

  std::vector<int> CollidedFoUids;  // flying objects that touch it

  friend bool operator==(const ActorState&, const ActorState&) = default;
};

class ActorData final : public EntityData, public ActorState {
 public:
  explicit ActorData(const ResActor& res);

  const ResActor& res;                       // never changes, as all rows
  const ResAnimationConfig* sleepAniConfig;  // none where the row names none
  const ResAnimationConfig* reviveAniConfig;
  const ResAnimationConfig* moveAniConfig;
  const ResAnimationConfig* onHurtAniConfig;
  const ResAnimationConfig* deathAniConfig;

  // The row's values again, with full HP.
  void Reset();

  // --- attributes, as the rules read them ---
  int MaxHP() const { return truncated(valueOf(EntityAttributeMap::MaxHP)); }
  float Attack() const { return valueOf(EntityAttributeMap::Attack); }
  float Defense() const { return whole(EntityAttributeMap::Defense); }
  float MoveSpeed() const { return valueOf(EntityAttributeMap::Movespeed); }
  float AttackSpeed() const { return valueOf(EntityAttributeMap::Attackspeed); }
  float CritRatio() const { return valueOf(EntityAttributeMap::CritRatio); }
  float CritDamage() const { return valueOf(EntityAttributeMap::CritDamage); }
  float HurtReduce() const { return whole(EntityAttributeMap::HurtReduce); }
  float DamageEnhance() const { return whole(EntityAttributeMap::DamageEnhance); }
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

  // For whoever changes attributes for a while: with the maximum of HP, HP keep their share of it.
  void SetAttrModified(int source, EntityAttributeMap id, AttributeModifiedType type, int group, float value);
  void RemoveAttrModified(int source, EntityAttributeMap id, AttributeModifiedType type, int group);

  // Of a monster that was just created: by chapter, level and room. A missing row changes nothing.
  void scale(const ResChapterMonsterAdj* chapter, const ResLevelMonsterAdj* level, const ResRoomMonsterAdj* room);

  // Of the player's hero: his level, weapons, talents and global buffs, with full HP.
  void RefreshLevelAttribute();

  CacheSourceData GetCacheSourceData(ResElementType element) const;

  void SetMoveDirection(engine::Vec3 direction);

 private:
  float whole(EntityAttributeMap id) const { return static_cast<float>(truncated(valueOf(id))); }
  void setRowAttributes();
  void setBase(EntityAttributeMap id, float value) { attributes[id].ChangeBaseValue(value); }
  void keepShareOfHP(int oldMaxHP);
};

}  // namespace game
