#include "framework/tables/rows/effect_tables.h"

#include "engine/data/fields.h"
#include "framework/tables/columns.h"
#include "framework/tables/sparse_names.h"

namespace engine {
// clang-format off
template <>
struct EnumNames<game::ResEffectType> {
  using enum game::ResEffectType;
  static constexpr auto names = game::sparseNames<PlaySound>({
      {None, "None"}, {Hurt, "Hurt"}, {DirectHurt, "DirectHurt"}, {RangeHurt, "RangeHurt"},
      {RangeDirectHurt, "RangeDirectHurt"}, {Heal, "Heal"}, {Buff, "Buff"}, {RemoveBuff, "RemoveBuff"},
      {RemoveBuffStack, "RemoveBuffStack"}, {RemoveBuffByTag, "RemoveBuffByTag"}, {RangeBuff, "RangeBuff"},
      {ProjectFlyingObject, "ProjectFlyingObject"}, {BackoffSingle, "BackoffSingle"}, {Stiff, "Stiff"},
      {Interrupt, "Interrupt"}, {Stuck, "Stuck"}, {ChangeAIGroupID, "ChangeAIGroupID"}, {NoiseShake, "NoiseShake"},
      {OpenDash, "OpenDash"}, {Stoic, "Stoic"}, {WeaponRollEnd, "WeaponRollEnd"},
      {WeaponSpecialEnd, "WeaponSpecialEnd"}, {WeaponNormal1End, "WeaponNormal1End"},
      {WeaponNormal2End, "WeaponNormal2End"}, {WeaponNormal3End, "WeaponNormal3End"}, {WeaponRoll, "WeaponRoll"},
      {WeaponSpecial, "WeaponSpecial"}, {WeaponNormal1, "WeaponNormal1"}, {WeaponNormal2, "WeaponNormal2"},
      {WeaponNormal3, "WeaponNormal3"}, {WeaponRollHit, "WeaponRollHit"}, {WeaponSpecialHit, "WeaponSpecialHit"},
      {WeaponNormal1Hit, "WeaponNormal1Hit"}, {WeaponNormal2Hit, "WeaponNormal2Hit"},
      {WeaponNormal3Hit, "WeaponNormal3Hit"}, {CreateInteractableObj, "CreateInteractableObj"}, {Summon, "Summon"},
      {HideBody, "HideBody"}, {TraceOppoActor, "TraceOppoActor"}, {RecycleFallingObj, "RecycleFallingObj"},
      {BossCamera, "BossCamera"}, {BossCameraPlayer, "BossCameraPlayer"}, {BackPush, "BackPush"},
      {FlyingObjectHit, "FlyingObjectHit"}, {FlyingObjectDeath, "FlyingObjectDeath"},
      {ThunderBallDeath, "ThunderBallDeath"}, {ToNextLevel, "ToNextLevel"},
      {FindNextInteractableGo, "FindNextInteractableGo"}, {Park, "Park"}, {CreateEmitter, "CreateEmitter"},
      {BumpWall, "BumpWall"}, {StartGuideMove, "StartGuideMove"}, {EndGuideMove, "EndGuideMove"},
      {StartGuideRoll, "StartGuideRoll"}, {EndGuideRoll, "EndGuideRoll"},
      {StartGuideUseSkill, "StartGuideUseSkill"}, {EndGuideUseSkill, "EndGuideUseSkill"},
      {StartGuideGoDeep, "StartGuideGoDeep"}, {EndGuideGoDeep, "EndGuideGoDeep"}, {PlaySound, "PlaySound"}});
};
// clang-format on
template <>
struct EnumNames<game::ResScreenType> {
  static constexpr std::string_view names[] = {"None", "CameraEffectQuake", "CameraEffectShake",
                                               "CameraEffectZoom"};
};
}  // namespace engine

namespace game {

const engine::Fields& ResSkillEffect::fields() {
  using R = ResSkillEffect;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"type", &R::type, "what the effect does"},
      {"args", &R::args, "depend on the type: see Skill effects"},
  });
  return list;
}

const engine::Fields& ResScreenEffect::fields() {
  using R = ResScreenEffect;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"type", &R::type, "the kind of camera effect"},
      {"delayExcuteTime", &R::delayExcuteTime, "seconds until it begins", {.min = 0}},
      {"args", &R::args, "[id of the camera quake, shake or zoom]; a zoom may add 1 and its seconds"},
  });
  return list;
}

const engine::Fields& ResUIScreenEffect::fields() {
  using R = ResUIScreenEffect;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"id", &R::id, "the key", column::key},
      {"priority", &R::priority, "when too many are active, the highest are kept"},
  });
  return list;
}

const engine::Fields& ResBossCamera::fields() {
  using R = ResBossCamera;
  static constexpr engine::FieldRule seconds{.min = 0};
  static const engine::Fields list = engine::Fields::of<R>({
      {"BossID", &R::BossID, "the key: the boss", {.required = true, .refersTo = "ResActor"}},
      {"DelayLookTime", &R::DelayLookTime, "seconds until the camera moves to the boss", seconds},
      {"CloseUITime", &R::CloseUITime, "seconds until the battle UI closes", seconds},
      {"OpenFogUITime", &R::OpenFogUITime, "seconds until the fog overlay opens", seconds},
      {"BossBGMName", &R::BossBGMName, "the boss music", column::sound},
      {"PlayBossBGMTime", &R::PlayBossBGMTime, "seconds until the boss music starts", seconds},
      {"OpenBossNameTime", &R::OpenBossNameTime, "seconds until the boss's name appears", seconds},
      {"OpenBossBarTime", &R::OpenBossBarTime, "seconds until the boss's health bar appears", seconds},
      {"ScreenEffectID", &R::ScreenEffectID, "camera effects during the entrance", column::screenEffect},
      {"CloseFogTime", &R::CloseFogTime, "seconds until the fog overlay closes", seconds},
      {"OpenUITime", &R::OpenUITime, "seconds until the battle UI opens again", seconds},
  });
  return list;
}

}  // namespace game
