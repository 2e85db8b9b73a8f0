/*
 * Keeps a projectile's flight in a mover and its values in data, and splits each frame in two:
 * Update() runs the motion component and the states, and lateUpdate() then moves the object. A
 * launch goes through SetInitInfo() to Awake(), which starts the states, the hit collider and the
 * motion component. Reset() clears what one use has left behind, while the scene objects and the
 * motion component stay.
 */
#include "combat/flying/flying_object.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "entities/colliders/edit_scene_object_collider.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "framework/timer.h"

namespace game {
namespace {

constexpr int sizeModifier = 0;  // the only modifier of the size

}  // namespace

// CreateNewComp() receives the object before the constructor's body has set EntityGO and RotateGO,
// so it can't use them yet.
FlyingObject::FlyingObject(const ResFlyingObject& res, engine::Object& root, const engine::Template* body)
    : BaseEntity(data), data(res), foFuncComp_(FoBaseFuncComp::CreateNewComp(*this)) {
  engine::Scene& scene = root.scene();
  engine::Object& rotateRoot = scene.create("rotateRoot", &root);
  if (body) box_ = body->copy(scene, &rotateRoot).get<EditSceneObjectCollider>();
  EntityGO = &root;
  RotateGO = &rotateRoot;
  VFXRoot = &scene.create("VFXRoot", &rotateRoot);
}

FlyingObject::~FlyingObject() = default;

// --- launch ---

void FlyingObject::attach(const SkillEffectExpansionStruct& ext) {
  data.AttachedSkillExt = ext;
  if (ext.Duration != 0) data.LifeTime = ext.Duration;
  // The mover holds a copy of the speed, taken in SetMoveDirection(). A new base value therefore
  // reaches the flight only if the direction is set afterwards.
  if (ext.Speed != 0) data.attributes[EntityAttributeMap::Movespeed].ChangeBaseValue(ext.Speed);
  if (ext.Size != 0) ScaleBaseSize(ext.Size);
}

void FlyingObject::SetInitInfo(const BaseActor& source, const SkillEffectExpansionStruct& ext, int directType,
                               float offset) {
  engine::Vec3 direction{0, 0, 0};
  if (directType == 0) direction = engine::rotateAboutUp(source.facing.GetActorHitDirect(), ext.OffsetAngle);
  if (directType == 1) direction = ext.SkillTargetPos - source.position();
  if (directType == 2) direction = source.facing.GetActorHitDirect();
  direction = engine::normalized(direction);
  const engine::Vec3 aside = engine::rotateAboutUp(direction, 90);
  // OffsetPos.y counts along the direction and OffsetPos.x to its side. With OffsetPos (1, 2) and
  // an offset of 0.5, the object starts 2.5 ahead of the source and 1 aside.
  SetInitInfo(source.position() + direction * (ext.OffsetPos.y + offset) + aside * ext.OffsetPos.x, direction);
}

void FlyingObject::SetInitInfo(engine::Vec3 startPos, engine::Vec3 moveDirect) {
  RePos(startPos);
  flyTowards(moveDirect);
}

void FlyingObject::ScaleBaseSize(float percent) {
  for (const EntityAttributeMap side :
       {EntityAttributeMap::SizeX, EntityAttributeMap::SizeY, EntityAttributeMap::SizeZ})
    data.attributes[side].SetRatioModified(sizeModifier, percent);
  Resize();
}

void FlyingObject::Awake() {
  Resize();
  fsm.Awake();
  if (box_) ColliderHub.CreateHitCollider(box_->colliderUnit);
  foFuncComp_->Init();
}

// --- movement ---

void FlyingObject::SetMoveDirection(engine::Vec3 direction) {
  // This replaces the whole mover, so a speed from SetMoveSpeed() is lost unless it is set again
  // afterwards.
  mover_ = {.MoveDirect = engine::normalized(direction), .MoveSpeed = data.Movespeed()};
}

void FlyingObject::lookAlong(engine::Vec3 direction) {
  // A zero direction has no rotation, so a stopped object keeps its last facing.
  if (direction != engine::Vec3(0)) RotateGO->transform.rotation = engine::rotationTowards(direction);
}

void FlyingObject::flyTowards(engine::Vec3 direction) {
  SetMoveDirection(direction);
  lookAlong(direction);
}

// --- lifecycle ---

void FlyingObject::Update() {
  // The motion ends with the object's death, but the states still run, so that Death can finish.
  if (!IsDead()) foFuncComp_->Update();
  fsm.Update();
}

// Death is not checked here: a dead object moves on until its direction or speed is zero.
void FlyingObject::lateUpdate() { mover_.Moving(EntityGO->transform, Timer::Instance().DeltaTime()); }

void FlyingObject::Reset() {
  BaseEntity::Reset();
  fsm.Reset();
  ColliderHub.Reset();
  foFuncComp_->OnTriggeredEnd();
  mover_ = {};
  // The facing must be cleared here, because a next launch without a direction would leave it as
  // it was.
  RotateGO->transform = {};
  trail.Reset();
  warnningVfxID_ = -1;
}

BaseActor* FlyingObject::GetSourceActor() {
  return GameManager::Instance().ActorManager->GetActorByUid(data.SourceUid);
}

float FlyingObject::GetSourceAttributeValue(EntityAttributeMap id) {
  const BaseActor* source = GetSourceActor();
  return source ? source->data.valueOf(id) : 0;
}

bool FlyingObject::IsTimeOut() const { return running_.hasLasted(data.LifeTime); }

bool FlyingObject::IsTriggerOut() const {
  // A limit of -1 means no limit. With a limit of 3, the result turns true at the third counted
  // hit.
  return data.res.triggerTimes != -1 && data.hitActorCounter >= data.res.triggerTimes;
}

}  // namespace game
