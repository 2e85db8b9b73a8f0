/*
 * Holds what all kinds of summons share: their scene objects, placement, updates and death
 * effects. The states that fsm runs call back into the Play methods, while the buffs are updated
 * after the state machine in every state.
 */
#include "combat/summons/base_summon.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/clips/clip_player.h"
#include "engine/core/log.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/util/vector_utils.h"

namespace game {

BaseSummon::BaseSummon(const ResSummon& res, engine::Object& root, const engine::Template* body)
    : BaseEntity(data), data(res) {
  engine::Scene& scene = root.scene();
  engine::Object& rotateRoot = scene.create("rotateRoot", &scene.create("renderer", &root));
  // Without a template or a clip player, animatorCmp_ stays empty and the two animation methods do
  // nothing.
  if (body) animatorCmp_ = body->copy(scene, &rotateRoot).get<engine::ClipPlayer>();
  EntityGO = &root;
  VFXRoot = &scene.create("VFXRoot", &rotateRoot);
  SetLocalScale({res.size.x, res.size.y, res.size.y});  // The depth follows the height.
}

void BaseSummon::SetPosition(engine::Vec3 pos) {
  pos += data.res.initOffset;
  // Comes after the offset, so a floor summon ignores the offset's height: (3, 4, 5) with an
  // offset of (1, 2, 0) ends at (4, 0, 5).
  if (data.res.isFloor) pos.y = 0;
  RePos(pos);
}

void BaseSummon::Update() {
  fsm.Update();
  BuffManager.Update();
}

void BaseSummon::Reset() {
  BaseEntity::Reset();
  fsm.Reset();
  BuffManager.Reset();
  // Comes last, so that the resets before it still see the source and the cached stats of this
  // use.
  data.Reset();
}

BaseEntity* BaseSummon::GetSourceActor() {
  return GameManager::Instance().ActorManager->GetActorByUid(data.SourceActorUID);
}

void BaseSummon::PlayBornAnimation() {
  if (!animatorCmp_) return;
  engine::logInfo("播放出生动画");
  animatorCmp_->play("Born");
}

void BaseSummon::PlayDeathAnimation() {
  if (!animatorCmp_) return;
  engine::logInfo("播放死亡动画");
  animatorCmp_->play("Death");
}

// The target is always the hero. An id without a row is skipped.
void BaseSummon::PlayDeathEffect() {
  BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor();
  if (!hero) return;
  SkillEffectExpansionStruct ext = SkillEffect::GetSkillExt({}, 1);
  ext.SkillSourcePos = position();
  ext.SkillTargetPos = VectorUtils::GetXZPlatVector(hero->position());
  ext.SkillFollowEntityUid = data.Uid;
  // Passes on the cached stats, since the source may be gone by the time the summon dies.
  ext.CacheData = data.CacheSourceData;
  for (const int id : data.res.deathEffectIDs)
    if (const ResSkillEffect* effect = ResourcesManager::Instance().GetResSkillEffect(id))
      SkillEffect::Event(this, hero, *effect, ext);
}

}  // namespace game
