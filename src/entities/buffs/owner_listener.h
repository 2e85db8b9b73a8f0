// What the owner of a buff does. A buff that wants to know derives from this too, and overrides what it needs:
//
//   class Encore final : public BaseBuff, public OwnerListener {
//     void OnRollingAction() override;
//   };
//
// `firstHit` is per attack or flying object, `number` the position in the combo, from 1, and `target` may be null.
// An action that is cut short in its wind-up or active phase doesn't call its hook for the end.
#pragma once

namespace game {

class BaseEntity;

class OwnerListener {
 public:
  virtual void OnKillingActor(BaseEntity* /*actor*/) {}
  virtual void OnRollingAction() {}
  virtual void OnNormalAttack(int /*number*/) {}
  virtual void OnSpecialAttack() {}
  virtual void OnRollingActionEnd() {}
  virtual void OnNormalAttackEnd(int /*number*/) {}
  virtual void OnSpecialAttackEnd() {}
  virtual void OnRollingActionHit(BaseEntity* /*target*/, bool /*firstHit*/) {}
  virtual void OnSpecialAttackHit(BaseEntity* /*target*/, bool /*firstHit*/) {}
  virtual void OnNormalAttackHit(int /*number*/, BaseEntity* /*target*/, bool /*firstHit*/) {}
  virtual void OnFlyingObjectDeath() {}
  virtual void OnFlyingObjectHit(BaseEntity* /*target*/, bool /*firstHit*/) {}

 protected:
  ~OwnerListener() = default;
};

}  // namespace game
