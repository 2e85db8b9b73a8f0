// Runs skill effects. Each row of ResSkillEffect is one effect, which runs from a source on a target with a
// context record. The effect types are implemented in higher layers, and app/ registers them in the game's
// SkillEffectHandlers. An effect may start other effects while it runs.
//
//   SkillEffect::Event(&attacker, &target, 900002, SkillEffect::NoneExt);
#pragma once

#include <functional>
#include <initializer_list>
#include <optional>
#include <span>
#include <string>
#include <unordered_map>
#include <utility>

#include "engine/core/math.h"
#include "entities/colliders/collider_id.h"
#include "entities/entity_types.h"
#include "framework/current.h"
#include "framework/entity_type.h"
#include "framework/tables/rows/action_tables.h"
#include "framework/tables/rows/buff_tables.h"
#include "framework/tables/rows/effect_tables.h"

namespace engine {
struct RecordType;
}

namespace game {

class BaseEntity;

// The aim of the action that started the effect: a direction or a point, as the action's row specifies.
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

// A snapshot of the source's stats, taken when it fires a flying object or applies a buff. The source may be gone
// by the time of the hit.
struct CacheSourceData {
  EntityCamp CacheCamp = EntityCamp::None;
  float CacheAttackVal = 0;
  float CacheCritRatioVal = 0;
  float CacheCritDamageVal = 0;
  float CacheDamageEnhanceVal = 0;
  float CacheElementEnhanceValue = 0;
  EntityType CacheEnityType = EntityType::Actor;
  bool IsPlayer = false;
  std::optional<engine::Vec3> lastPosition{};  // only buffs track it, as the centre of their area effects
};

// The context of an effect. Code that needs to change it works on its own copy.
struct SkillEffectExpansionStruct {
  ColliderId HurtActorCollider{};  // the hurt box that was hit, if any
  float AttackEnhance = 0;         // 0 uses the row's value
  int HitDirect = 0;               // -1 if the attacker is to the right of the target, otherwise 1
  engine::Vec3 SkillSourcePos{0, 0, 0};
  engine::Vec3 SkillTargetPos{0, 0, 0};
  engine::Vec3 SkillTargetActorPos{0, 0, 0};
  engine::Vec3 SkillSrcColliderCenter{0, 0, 0};  // the hit box's centre on the ground
  engine::Vec2 SkillSrcColliderSize{0, 0};
  float OffsetAngle = 0;  // applies to what the effect spawns
  engine::Vec2 OffsetPos{0, 0};
  ResElementType ElementType = ResElementType::Physics;
  int SingleActionHitNum = 0;  // the number of earlier hits
  float Duration = 0;          // for flying objects; 0 uses their row's value, as in the next two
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
  bool Transformed = false;  // caused by an elemental reaction; its damage number is marked
  bool force = false;        // shows the number even if a heal restores nothing
};

// The arguments of one running effect.
struct EffectCall {
  BaseEntity* source;  // source and target may be null
  BaseEntity* target;
  const ResSkillEffect& effect;
  const SkillEffectExpansionStruct& ext;
  int times = 1;  // from MultiEvent(); it scales damage and healing
};

// The implementation of one effect type. Event() and MultiEvent() have separate handlers, because some types
// support only one of them. See effect_kind.h.
struct SkillEffectKind {
  using Run = std::function<void(const EffectCall&)>;
  const engine::RecordType* arguments = nullptr;  // the struct of its arguments; null if it takes none
  Run event{};
  Run multiEvent{};
};

class SkillEffectHandlers : public Current<SkillEffectHandlers> {
 public:
  std::unordered_map<ResEffectType, SkillEffectKind> of;
  void add(std::initializer_list<std::pair<const ResEffectType, SkillEffectKind>> kinds);

  void run(SkillEffectKind::Run SkillEffectKind::*handler, const EffectCall& call);

 private:
  // Effects start other effects, and content can form a cycle. The whole chain is aborted at this depth, which is
  // far more than a fight needs.
  static constexpr int maxDepth = 32;
  int depth_ = 0;
  bool isTooDeep_ = false;  // stays set until the outermost effect returns
};

namespace SkillEffect {

inline const SkillEffectExpansionStruct NoneExt{};
SkillEffectExpansionStruct GetSkillExt(ColliderId hurtCollider, int hitDirect);

// Logs an error and does nothing if the id has no row, the type has no handler or the arguments don't fit.
void Event(BaseEntity* source, BaseEntity* target, int effectID, const SkillEffectExpansionStruct& ext = NoneExt);
void Event(BaseEntity* source, BaseEntity* target, const ResSkillEffect& effect,
           const SkillEffectExpansionStruct& ext = NoneExt);
// Runs the effects in order and stops at the first id without a row.
void Events(BaseEntity* source, BaseEntity* target, std::span<const int> effectIDs,
            const SkillEffectExpansionStruct& ext = NoneExt);

// Buffs use this to apply an effect once per stack.
void MultiEvent(BaseEntity* source, BaseEntity* target, int effectID, const SkillEffectExpansionStruct& ext,
                int times);
void MultiEvent(BaseEntity* source, BaseEntity* target, const ResSkillEffect& effect,
                const SkillEffectExpansionStruct& ext, int times);

}  // namespace SkillEffect
}  // namespace game
