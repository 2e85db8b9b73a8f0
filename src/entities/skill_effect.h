// Whatever a skill does, row by row of ResSkillEffect: one row is run from a source on a target, with a record of
// how it came about. What each kind of effects does is written on higher floors and entered in the game's
// SkillEffectHandlers by app/. Effects may start others while they run.
//
//   SkillEffect::Event(&attacker, &target, 900002, SkillEffect::NoneExt);
#pragma once

#include <functional>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>

#include "engine/core/math.h"
#include "entities/colliders/collider_hub.h"
#include "entities/entity_types.h"
#include "framework/current.h"
#include "framework/entity_type.h"
#include "framework/tables/rows/action_tables.h"
#include "framework/tables/rows/buff_tables.h"
#include "framework/tables/rows/effect_tables.h"

namespace game {

class BaseEntity;

// Where the action that began it aims, as its row says: in a direction, or at a point.
struct ActionExtendStruct {
  ResEmitDecisionType EmitDecisionType = ResEmitDecisionType::None;
  struct {
    engine::Vec3 ForwardDirect{0, 0, 0};
  } DirectDecisionResult;
  struct {
    engine::Vec3 ForwardDirect{0, 0, 0};
    engine::Vec3 TargetPointPos{0, 0, 0};
    engine::Vec3 EmitterRangeStartPos{0, 0, 0};
    engine::Vec3 EmitterRangeDirect{0, 0, 0};
  } PointDecisionResult;
};

// What its sender was like when a flying thing left him: he may be gone when it arrives.
struct CacheSourceData {
  EntityCamp CacheCamp = EntityCamp::None;
  float CacheAttackVal = 0;
  float CacheCritRatioVal = 0;
  float CacheCritDamageVal = 0;
  float CacheDamageEnhanceVal = 0;
  float CacheElementEnhanceValue = 0;
  EntityType CacheEnityType = EntityType::Actor;
  bool IsPlayer = false;
};

// How an effect came about. Everybody who changes it changes a copy of his own.
struct SkillEffectExpansionStruct {
  ColliderId HurtActorCollider{};  // that was struck, if any
  float AttackEnhance = 0;         // 0: as the row says
  int HitDirect = 0;               // -1: the attacker stands to the right of the target, else 1
  engine::Vec3 SkillSourcePos{0, 0, 0};
  engine::Vec3 SkillTargetPos{0, 0, 0};
  engine::Vec3 SkillTargetActorPos{0, 0, 0};
  engine::Vec3 SkillSrcColliderCenter{0, 0, 0};  // of the box that hits, on the ground
  engine::Vec2 SkillSrcColliderSize{0, 0};
  float OffsetAngle = 0;  // of what it makes
  engine::Vec2 OffsetPos{0, 0};
  ResElementType ElementType = ResElementType::Physics;
  int SingleActionHitNum = 0;  // hits before this one
  float Duration = 0;          // of flying things; 0: as their row says. So are the next two
  float Speed = 0;
  float Size = 0;
  bool ForbidCrit = false;
  bool AppliedOnWound = false;
  game::ActionExtendStruct ActionExtendStruct{};
  bool Transform = false;
  float TransformValue = 0;
  float TransformValue1 = 0;
  int SkillTargetActorUid = -1;
  int SkillFiltActorUid = -1;
  int SkillFollowEntityUid = -1;
  struct {
    int EmitBulletID = 0;
    int EmitterSingleWaveBulletsCount = 0;
  } EmitterExt{};
  CacheSourceData CacheData{};
  bool Transformed = false;  // by a reaction of elements: its number has a mark
  bool force = false;        // shows the number of a heal that heals nothing
};

// One effect that runs now.
struct EffectCall {
  BaseEntity* source;  // it and the target may be none
  BaseEntity* target;
  const ResSkillEffect& effect;
  const SkillEffectExpansionStruct& ext;
  int times = 1;  // as MultiEvent() was told: hurts and heals grow by it

  float number(std::size_t index, float otherwise = 0) const { return effect.args.number(index, otherwise); }
  int whole(std::size_t index, int otherwise = 0) const { return effect.args.whole(index, otherwise); }
};

// What the effects of one kind do. Event() and MultiEvent() have a column each, for some kinds are known to only
// one of them.
struct SkillEffectKind {
  using Run = std::function<void(const EffectCall&)>;
  std::string_view arguments{};  // that a row must have; see RowArguments::faultWith
  Run event{};
  Run multiEvent{};
};

class SkillEffectHandlers : public Current<SkillEffectHandlers> {
 public:
  std::unordered_map<ResEffectType, SkillEffectKind> of;
  void add(std::initializer_list<std::pair<const ResEffectType, SkillEffectKind>> kinds);

  void run(SkillEffectKind::Run SkillEffectKind::*column, const EffectCall& call);

  // For the content check: what is wrong with a row. Empty: nothing.
  std::string faultOf(const ResSkillEffect& effect) const;

 private:
  // Effects start effects, and content can make a circle of them: far below what a fight needs, all of it ends.
  static constexpr int maxDepth = 32;
  int depth_ = 0;
  bool isTooDeep_ = false;  // until the first of them has ended
};

namespace SkillEffect {

inline const SkillEffectExpansionStruct NoneExt{};
SkillEffectExpansionStruct GetSkillExt(ColliderId hurtCollider, int hitDirect);

// An id without a row, a kind that nobody runs and arguments that don't fit are an error line, and nothing
// happens.
void Event(BaseEntity* source, BaseEntity* target, int effectID, const SkillEffectExpansionStruct& ext = NoneExt);
void Event(BaseEntity* source, BaseEntity* target, const ResSkillEffect& effect,
           const SkillEffectExpansionStruct& ext = NoneExt);
// One after the other, up to the first id without a row.
void Events(BaseEntity* source, BaseEntity* target, std::span<const int> effectIDs,
            const SkillEffectExpansionStruct& ext = NoneExt);

// For buffs, which act once for each of their stacks.
void MultiEvent(BaseEntity* source, BaseEntity* target, int effectID, const SkillEffectExpansionStruct& ext,
                int times);
void MultiEvent(BaseEntity* source, BaseEntity* target, const ResSkillEffect& effect,
                const SkillEffectExpansionStruct& ext, int times);

}  // namespace SkillEffect
}  // namespace game
