// A projectile, shot or thrown: it flies, hits the actors that it touches, and ends. To launch one, create it with
// the manager, set its camp, start position and direction, and call Awake():
//
//   FlyingObject* shot = FlyingObjectManager::Instance().CreateFO(id);
//   shot->data.Camp = shooter.data.Camp;
//   shot->SetInitInfo(muzzle, direction);
//   shot->Awake();
//
// Until the next frame the caller may also set, in `data`, the homing target, an actor to ignore, and the landing
// position.
//
// Owned by the FlyingObjectManager; other code stores the uid.
//
//   root, named after the row    has the object's position and size
//     rotateRoot                 faces the flight direction
//       body                     copied from the template: visuals and hit box
//       VFXRoot                  parent of attached effects
#pragma once

#include <memory>

#include "actors/base_actor.h"
#include "combat/flying/flying_object_states.h"
#include "combat/flying/fo_collider_hub.h"
#include "combat/flying/fo_data.h"
#include "combat/flying/fo_motion.h"
#include "combat/flying/permanent_effects.h"
#include "entities/base_entity.h"
#include "entities/move_component.h"

namespace engine {
class Template;
}

namespace game {

class EditSceneObjectCollider;
struct ResFlyingObject;

class FlyingObject final : public BaseEntity {
 public:
  FlyingObject(const ResFlyingObject& res, engine::Object& root, const engine::Template* body);
  ~FlyingObject() override;

  FOData data;
  FOColliderHub ColliderHub{*this};
  engine::ObjectRef RotateGO;
  PermanentEffects trail;

  // --- launch ---
  // Keeps the context for the hits, and takes from it the lifetime, speed and size that are not 0.
  void attach(const SkillEffectExpansionStruct& ext);
  // For skill effects. `directType` 0 is the source's attack direction rotated by ext.OffsetAngle, 1 is towards
  // ext.SkillTargetPos, and 2 is the attack direction; other values give no direction. The object starts `offset`
  // ahead of the source.
  void SetInitInfo(const BaseActor& source, const SkillEffectExpansionStruct& ext, int directType, float offset);
  // For emitters.
  void SetInitInfo(engine::Vec3 startPos, engine::Vec3 moveDirect);
  void ScaleBaseSize(float percent);  // Enlarges the row's size. Replaces an earlier call.
  void Awake();

  // --- movement; directions are in world space, and a zero direction stops the object ---
  void SetMoveDirection(engine::Vec3 direction);  // Also resets the speed to Movespeed().
  void SetMoveSpeed(float speed) { mover_.MoveSpeed = speed; }
  engine::Vec3 GetMoveDirect() const { return mover_.MoveDirect; }
  void lookAlong(engine::Vec3 direction);
  void flyTowards(engine::Vec3 direction);  // Sets both the move direction and the facing.
  engine::Vec3 GetRotateGOForward() const { return RotateGO->transform.forward(); }

  // --- lifecycle ---
  void Update() override;
  void lateUpdate();  // Runs for all flying objects after hits are resolved.
  void Reset() override;
  bool IsDead() const override { return IsInDeathState(); }
  BaseActor* GetSourceActor() override;                  // null once the source has been removed
  float GetSourceAttributeValue(EntityAttributeMap id);  // of that actor; 0 without one

  FoBaseFuncComp& motion() { return *foFuncComp_; }
  bool IsTimeOut() const;     // the flight time is over
  bool IsTriggerOut() const;  // the row's limit of hits is reached

  // --- called by its parts ---
  void OnCollidedWithActor(const Contact& contact);
  void PlayDeathEffect();
  void PlayWarnningVfx(engine::Vec3 effectPos);

 private:
  void Resize() { EntityGO->transform.scale = data.size(); }
  void PlayHitFX(BaseActor& hitActor);

  engine::Ref<EditSceneObjectCollider> box_;  // the hit box; null if the template has none
  MoveComponent mover_;
  const std::unique_ptr<FoBaseFuncComp> foFuncComp_;
  int warnningVfxID_ = -1;

  FlyingObjectStatePrepare prepare_{*this, fsm};
  FlyingObjectStateRunning running_{*this, fsm};
  FlyingObjectStateDeath death_{*this, fsm};
};

}  // namespace game
