#include "combat/emitters/base_emitter.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "combat/emitters/scattering.h"
#include "combat/flying/flying_object.h"
#include "combat/flying/flying_object_manager.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "framework/util/vector_utils.h"

namespace game {
namespace {

BaseActor* actorWithUid(int uid) { return GameManager::Instance().ActorManager->GetActorByUid(uid); }

bool isEditingBullet() {
  const GameConfig& config = GameConfig::Instance();
  return config.IsEditFoCollision && config.TestEditFoWay == TestEditFoWay::BulletID;
}

}  // namespace

BaseEmitter::BaseEmitter(const ResEmitter& res, engine::Object& root, Scattering& scattering)
    : BaseEntity(data), data(res), scattering_(scattering), schedule_(res) {
  EntityGO = &root;
  VFXRoot = &root;
}

// --- set-up ---

void BaseEmitter::SetInitInfo(const SkillEffectExpansionStruct& ext, const BaseEntity* anchor) {
  skillExt_ = ext;
  data.CacheSourceData = ext.CacheData;
  cacheSourceData();
  SetInitRotAndPos(anchor ? anchor : Source());
  skillExt_.SkillSourcePos = position();  // Once the source is gone, a shot knocks back from here.
}

void BaseEmitter::SetInitRotAndPos(const BaseEntity* anchor) {
  const engine::Vec3 ground = anchor ? VectorUtils::GetXZPlatVector(anchor->position()) : engine::Vec3(0);
  const float angle =
      engine::signedAngleAboutUp(engine::forward, CaculateEmitterForwardDirect(skillExt_.ActionExtendStruct));
  const engine::Vec3 offset =
      isEditingBullet() ? GameConfig::Instance().EditFoCollisonEmitterOffsetPos : data.res.emitStartPosOffset;
  EntityGO->transform.rotation = engine::rotationFromEuler({0, angle, 0});
  RePos(ground + engine::rotateAboutUp(offset, angle));
}

// --- lifecycle ---

void BaseEmitter::Update() {
  fsm.Update();
  if (!isCanWork_) return;
  for (int due = schedule_.advance(Timer::Instance().DeltaTime()); due > 0; --due) EmitOneWaveBullets();
}

void BaseEmitter::Reset() {
  BaseEntity::Reset();
  fsm.Reset();
  data.Reset();
  permanentEffects.Reset();
  schedule_.Reset();
  isCanWork_ = false;
}

BaseActor* BaseEmitter::Source() const { return actorWithUid(data.SourceUid); }
BaseActor* BaseEmitter::Target() const { return actorWithUid(data.TargetUid); }
BaseActor* BaseEmitter::FiltActor() const { return actorWithUid(data.FiltActorUid); }

// --- firing ---

void BaseEmitter::cacheSourceData() {
  if (const BaseActor* source = Source())
    data.CacheSourceData = source->data.GetCacheSourceData(skillExt_.ElementType);
}

void BaseEmitter::EmitOneWaveBullets() {
  int bulletID = isEditingBullet() ? GameConfig::Instance().EditFoCollisonFoID : data.res.bulletID;
  int count = data.res.bulletsCount;
  const auto& overrides = skillExt_.EmitterExt;
  if (overrides.EmitBulletID != 0) bulletID = overrides.EmitBulletID;
  if (overrides.EmitterSingleWaveBulletsCount != 0) count = overrides.EmitterSingleWaveBulletsCount;

  cacheSourceData();
  for (const ShotPath& path : scattering_.pathsOf({data.res, skillExt_.ActionExtendStruct, position(), count}))
    if (!fire(bulletID, path)) return;
}

bool BaseEmitter::fire(int bulletID, const ShotPath& path) {
  FlyingObject* shot = FlyingObjectManager::Instance().CreateFO(bulletID);
  if (!shot) return false;
  shot->data.SourceUid = data.SourceUid;
  shot->data.CacheSourceData = data.CacheSourceData;
  shot->data.Camp = data.Camp;
  shot->data.TargetPos = VectorUtils::GetXZPlatVector(path.target);
  shot->data.targetActorUid = data.TargetUid;
  // An action names its opponent both as the target and as the actor to ignore. That lets a homing shot swing out
  // before it strikes, but any other shot would pass through the actor that it was aimed at.
  if (data.FiltActorUid != data.TargetUid || shot->data.res.funcType == ResBulletFuncType::Trace)
    shot->data.filtActorUid = data.FiltActorUid;
  shot->attach(skillExt_);
  shot->SetInitInfo(path.start, path.move);
  shot->Awake();
  return true;
}

}  // namespace game
