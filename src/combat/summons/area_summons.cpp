/*
 * Both kinds place themselves through SetPosition(), so the row's offset and floor rule still
 * apply, but their scale and their lifetime or radius replace the row's values.
 */
#include "combat/summons/area_summons.h"

namespace game {

void PoisonFog::SetInitInfo(const SkillEffectExpansionStruct& ext) {
  SetPosition(ext.Transform ? ext.SkillTargetPos : ext.SkillSourcePos);
  SetLocalScale(engine::Vec3(ext.Size));
  data.LifeTime = ext.Duration;
  TValue = ext.Transform ? ext.TransformValue : 0;
}

void HitColliderAOESummon::SetInitInfo(const SkillEffectExpansionStruct& ext) {
  SetPosition(ext.SkillSrcColliderCenter);
  data.PlatRadius = ext.SkillSrcColliderSize.x;
  SetLocalScale(engine::Vec3(data.PlatRadius));
}

}  // namespace game
