// The gameplay side of ActorAction: the skill effects that its row lists for phase changes and hits, and their
// aim.
#include "actors/actions/actor_action.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "framework/resources_manager.h"
#include "framework/util/vector_utils.h"

namespace game {
namespace {

constexpr float pointAhead = 8;  // aim distance of LinkLine when there is no target

// Rotates `v` about the up axis by the angle from forward to `direct`.
engine::Vec3 rotatedTo(engine::Vec3 direct, engine::Vec3 v) {
  // An offset along the forward axis thus ends up along `direct`; if `direct` is forward itself,
  // `v` stays as it is.
  return engine::rotateAboutUp(v, engine::signedAngleAboutUp(engine::forward, direct));
}

}  // namespace

void ActorAction::OnPreEffects() {
  const GameConfig& config = GameConfig::Instance();
  // In this mode a single configured effect replaces the row's list. The span refers to the
  // config's own field, so nothing is copied.
  if (config.IsEditFoCollision)
    ExcuteSkillEffects({&config.EditFoCollisionSkillEmitterID, 1}, subject_, SkillEffect::NoneExt);
  else
    ExcuteSkillEffects(action_.preEffectsID, subject_, SkillEffect::NoneExt);
}

void ActorAction::OnHitEffects(BaseEntity& hit, SkillEffectExpansionStruct ext, engine::Vec2 boxCenter,
                               engine::Vec2 boxSize) {
  // `ext` is the caller's data passed by value; only the box is filled in here. The box is flat,
  // so its second coordinate becomes z and the height is 0.
  ext.SkillSrcColliderCenter = {boxCenter.x, 0, boxCenter.y};
  ext.SkillSrcColliderSize = boxSize;
  ExcuteSkillEffects(action_.hitEffectsID, hit, ext);
  // Counted after the effects have run, so they see the number of hits before this one.
  ++state_.hitCounter;
}

// Stores the first hit box, so that the effects of the Use phase can spawn things there.
void ActorAction::CaculateHitColliderInfo() {
  const CustomizedColliderSO* boxes = subject_.ActorColliderHub.boxesOf(action_.id);
  // Without boxes the stored values stay as they were.
  if (!boxes || boxes->customizedColliders.empty()) return;
  const ColliderStruct box = subject_.ActorColliderHub.UpdateColliderStructByColliderUnit(
      boxes->customizedColliders.front(), CollisionLayer::HitLayer);
  state_.SkillSrcColliderCenter = {box.center.x, 0, box.center.y};
  state_.SkillSrcColliderSize = box.size;
}

// Passes on the box that CaculateHitColliderInfo() stored, so that method has to run first.
SkillEffectExpansionStruct ActorAction::extOfUse() const {
  SkillEffectExpansionStruct ext;
  ext.SkillSrcColliderCenter = state_.SkillSrcColliderCenter;
  ext.SkillSrcColliderSize = state_.SkillSrcColliderSize;
  return ext;
}

// The opponent is looked up for each effect, because an effect may kill it. An id without a row ends the list.
void ActorAction::ExcuteSkillEffects(std::span<const int> effectIDs, BaseEntity& target,
                                     SkillEffectExpansionStruct ext) {
  if (effectIDs.empty()) return;
  // These three values are the same for the whole list; everything inside the loop depends on the
  // opponent and is set again for each effect.
  ext.ElementType = elementOfEffects();
  ext.SingleActionHitNum = state_.hitCounter;
  ext.SkillFollowEntityUid = subject_.data.Uid;
  for (const int id : effectIDs) {
    const ResSkillEffect* effect = ResourcesManager::Instance().GetResSkillEffect(id);
    if (!effect) return;
    const BaseActor* opponent = subject_.targeting.SearchRadarSensorsActor();
    // Without an opponent the position is the origin, and only the uid of -1 tells this apart from
    // an opponent standing there.
    ext.SkillTargetActorPos = opponent ? opponent->position() : engine::Vec3(0);
    ext.SkillTargetPos = ext.SkillTargetActorPos;
    // With FixedTime the effect aims at the cached position, while SkillTargetActorPos still
    // follows the opponent.
    if (action_.actionTargetWay == ResActionTargetWay::FixedTime) ext.SkillTargetPos = state_.CacheTargetActorPos;
    ext.SkillTargetActorUid = ext.SkillFiltActorUid = opponent ? opponent->data.Uid : -1;
    ext.ActionExtendStruct = CaculateActionExtendStruct(opponent);
    SkillEffect::Event(&subject_, &target, *effect, ext);
  }
}

// The hero's attacks and rolls take their element from the core buff.
ResElementType ActorAction::elementOfEffects() const {
  // Only the hero's attacks and rolls get past the checks below: Thunder with the matching core
  // buff, Wood without it. Everything else is Physics.
  if (!subject_.data.IsPlayer) return ResElementType::Physics;
  const auto elementWith = [this](CoreBuffType core) {
    return subject_.BuffManager.hasCoreBuff(core) ? ResElementType::Thunder : ResElementType::Wood;
  };
  if (action_.actionKind == ResActionKind::KindRoll) return elementWith(CoreBuffType::SwordDash);
  if (action_.actionKind == ResActionKind::KindAttack) return elementWith(CoreBuffType::Sword);
  return ResElementType::Physics;
}

void ActorAction::UpdateTargetActorPos() {
  const BaseActor* target = subject_.targeting.SearchRadarSensorsActor();
  // Kept apart from CacheTargetActorPos, which FixedTime aims read, so updating this value doesn't
  // move them.
  state_.RealTimeTargetActorPos = target ? target->position() : engine::Vec3(0);
}

// --- aim ---

ActionExtendStruct ActorAction::CaculateActionExtendStruct(const BaseActor* target) const {
  // `target` may be null. For a decision type other than Direct and Point, both results keep their
  // defaults.
  ActionExtendStruct aim;
  aim.EmitDecisionType = action_.emitDecisionType;
  if (aim.EmitDecisionType == ResEmitDecisionType::Direct) aimDirect(aim, target);
  if (aim.EmitDecisionType == ResEmitDecisionType::Point) aimPoint(aim, target);
  return aim;
}

void ActorAction::aimDirect(ActionExtendStruct& aim, const BaseActor* target) const {
  engine::Vec3 direct = engine::forward;
  // The facing is also the fallback for LinkLine, when there is neither a cached position nor a
  // target to draw the line to.
  if (action_.directDecisionForwadKind != ResEmitDecisionForwardKind::World)
    direct = subject_.facing.GetActorHitDirect();
  if (action_.directDecisionForwadKind == ResEmitDecisionForwardKind::LinkLine) {
    // Checked before the target, because the cached position is usable even when the opponent is
    // gone.
    if (action_.actionTargetWay == ResActionTargetWay::FixedTime)
      direct = state_.CacheTargetActorPos - subject_.position();
    else if (target)
      direct = target->position() - subject_.position();
  }
  // Only the first parameter is read, as an angle that turns the finished direction about the up
  // axis; an empty list means no turn.
  const std::vector<float>& beside = action_.directDecisionForwardParams;
  aim.DirectDecisionResult.ForwardDirect =
      engine::rotateAboutUp(VectorUtils::GetXZPlatVector(direct), beside.empty() ? 0 : beside.front());
}

// The emitter's range runs from the actor to the point. If the point is anchored at the opponent, the range starts
// at the point and runs back towards the actor.
void ActorAction::aimPoint(ActionExtendStruct& aim, const BaseActor* target) const {
  // Needs a live target. Without one the actor itself becomes the anchor, so the reference below
  // never comes from a null pointer.
  const bool isAtOpponent = action_.pointDecisionTargetCamp == ResPointDecisionTargetCamp::Oppo && target;
  const BaseActor& anchor = isAtOpponent ? *target : subject_;
  engine::Vec3 point = anchor.position();
  // Replaces only the position. The anchor still supplies the facing for SelfLocal, and
  // isAtOpponent still decides which way the range runs.
  if (action_.actionTargetWay == ResActionTargetWay::FixedTime) point = state_.CacheTargetActorPos;

  const engine::Vec3 offset = action_.pointDecisionOffset;
  const engine::Vec3 onGround = VectorUtils::GetXZPlatVector(offset);
  switch (action_.pointDecisionOffsetSys) {
    case ResPointDecisionOffsetSys::World:
      // The only case that keeps the height of the offset; the others use its flattened form.
      point += offset;
      break;
    case ResPointDecisionOffsetSys::SelfLocal:
      // Turns with the anchor, so at an opponent the offset follows the opponent's facing, not the
      // actor's.
      point += rotatedTo(anchor.facing.GetActorHitDirect(), onGround);
      break;
    case ResPointDecisionOffsetSys::LinkLine:
      // The line runs from the opponent to the actor: at an opponent 10 away, a forward offset of
      // 2 puts the point 8 from the actor. Without a target there is no line, so the point found
      // so far is overwritten and the offset ignored.
      if (target) {
        engine::logDebug("连线方向的朝向类型, 对立角色不为空");
        point += rotatedTo(subject_.position() - target->position(), onGround);
      } else
        point = subject_.position() + pointAhead * subject_.facing.GetActorHitDirect();
      break;
  }
  // Computed after the switch, because it must lead to the final point including its offset.
  const engine::Vec3 direct = VectorUtils::GetXZPlatVectorAtoB(subject_.position(), point);

  auto& result = aim.PointDecisionResult;
  result.ForwardDirect = direct;
  result.TargetPointPos = point;
  result.EmitterRangeStartPos = isAtOpponent ? point : subject_.position();
  result.EmitterRangeDirect = isAtOpponent ? -direct : direct;
}

// Builds an aim from the caller's values, without consulting the row or an opponent.
ActionExtendStruct ActorAction::GetActionExtendStruct(ResEmitDecisionType type, engine::Vec3 forward,
                                                      engine::Vec3 targetPos) {
  ActionExtendStruct aim;
  aim.EmitDecisionType = type;
  const engine::Vec3 direct = VectorUtils::GetXZPlatVector(forward);
  if (type == ResEmitDecisionType::Direct) aim.DirectDecisionResult.ForwardDirect = direct;
  // The start and direction of the emitter's range are not set here and keep their defaults.
  if (type == ResEmitDecisionType::Point) {
    aim.PointDecisionResult.ForwardDirect = direct;
    aim.PointDecisionResult.TargetPointPos = targetPos;
  }
  return aim;
}

}  // namespace game
