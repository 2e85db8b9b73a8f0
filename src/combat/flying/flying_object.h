// What is shot or thrown: it flies its way, strikes whom it meets, and ends. Who sends it out takes it from the
// manager, says where from, where to and on whose account, and wakes it:
//
//   FlyingObject* shot = FlyingObjectManager::Instance().CreateFO(id);
//   shot->data.Camp = shooter.data.Camp;
//   shot->SetInitInfo(muzzle, direction);
//   shot->Awake();
//
// Until the next frame he may also say, in its data, whom it follows, whom it spares, and where it comes down.
//
// Owned by the FlyingObjectManager; others keep its uid.
//
//   root, named as in its row    stands where it is, and has its size
//     rotateRoot                 looks where it flies
//       its body                 from its template: how it looks, and its box
//       VFXRoot                  effects that hang on it
#pragma once

#include <memory>
#include <vector>

#include "actors/base_actor.h"
#include "combat/flying/flying_object_states.h"
#include "combat/flying/fo_collider_hub.h"
#include "combat/flying/fo_data.h"
#include "combat/flying/fo_motion.h"
#include "entities/base_entity.h"
#include "entities/colliders/edit_scene_object_collider.h"
#include "entities/move_component.h"

namespace engine {
class Template;
}

namespace game {

class FlyingObject final : public BaseEntity {
 public:
  FlyingObject(const ResFlyingObject& res, engine::Object& root, const engine::Template* body);
  ~FlyingObject() override;

  FOData data;
  FOColliderHub ColliderHub{*this};
  engine::ObjectRef RotateGO;

  // --- it is sent out ---
  // By an effect. 0: as the source strikes, turned by the record's angle; 1: to the record's place; 2: as the
  // source strikes. Any other has no direction. It begins so far ahead of him.
  void SetInitInfo(const BaseActor& source, const SkillEffectExpansionStruct& ext, int directType, float offset);
  // By an emitter.
  void SetInitInfo(engine::Vec3 startPos, engine::Vec3 moveDirect);
  void ScaleBaseSize(float percent);  // larger by so much than its row says; the last one counts
  void Awake();

  // --- its way; directions are in the world, and none means that it stops ---
  void SetMoveDirection(engine::Vec3 direction);  // at its own speed
  void SetMoveSpeed(float speed) { mover_.MoveSpeed = speed; }
  engine::Vec3 GetMoveDirect() const { return mover_.MoveDirect; }
  void lookAlong(engine::Vec3 direction);
  void flyTowards(engine::Vec3 direction);  // both: there, and it looks there
  engine::Vec3 GetRotateGOForward() const { return RotateGO->transform.forward(); }

  // --- its life ---
  void Update() override;
  void lateUpdate();  // of all, when all blows have fallen
  void Reset() override;
  bool IsDead() const override { return IsInDeathState(); }
  BaseActor* GetSourceActor() override;  // none once he is gone

  FoBaseFuncComp& motion() { return *foFuncComp_; }
  bool IsTimeOut() const;     // of its flight
  bool IsTriggerOut() const;  // it has struck as often as its row allows

  // --- called by its parts ---
  void OnCollidedWithActor(const Contact& contact);
  void PlayPermanentEffect();
  void PlayDeathEffect();
  bool isFaded() const;
  void PlayWarnningVfx(engine::Vec3 effectPos);

 private:
  void Resize() { EntityGO->transform.scale = data.size(); }
  void PlayHitFX(BaseActor& struck);

  engine::Ref<EditSceneObjectCollider> box_;  // none: it strikes nobody
  MoveComponent mover_;
  const std::unique_ptr<FoBaseFuncComp> foFuncComp_;
  std::vector<int> PernamentVfxIds_;
  bool IsPerVfxsExistDissipationComp_ = false;  // one of these fades when it is stopped
  int warnningVfxID_ = -1;

  FlyingObjectStatePrepare prepare_{*this, fsm};
  FlyingObjectStateRunning running_{*this, fsm};
  FlyingObjectStateDeath death_{*this, fsm};
};

}  // namespace game
