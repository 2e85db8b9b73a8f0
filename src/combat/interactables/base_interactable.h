// A room object or a drop. When the hero interacts with it, its event starts. The event's success runs the row's
// skill effects, tells the room's triggers, and ends the task of auto battle. The subclasses in
// interactable_kinds.h decide what counts as an interaction; the base class alone is scenery.
//
// Owned by the InteractableManager; other code stores the uid.
//
//   root, named after the row    has the position, the rotation and the InteractableController
//     renderer
//       rotateRoot
//         body                   copied from the template: visuals, clips, collider and footprint
//         VFXRoot                parent of attached effects
#pragma once

#include "combat/interactables/drop_motion.h"
#include "combat/interactables/interactable_collider_hub.h"
#include "combat/interactables/interactable_states.h"
#include "engine/core/callbacks.h"
#include "entities/base_entity.h"
#include "entities/interactable_data.h"

namespace engine {
class Template;
}

namespace game {

class BaseActor;
class InteractableController;

class BaseInteractable : public BaseEntity {
 public:
  explicit BaseInteractable(const ResInteractable& res) : BaseEntity(data), data(res) {}

  InteractableData data;
  InteractableColliderHub ColliderHub{*this};
  DropMotion motion{*this};  // only drops use it
  engine::ObjectRef renderTemplateInst;

  // --- lifecycle ---
  void InitWithRes(engine::Object& root, const engine::Template* body);
  void SetPosAndRot(engine::Vec3 pos, engine::Quat rot);
  void SetPosition(engine::Vec3 pos);  // This and SetRotation() also move the collider, but not the footprint.
  void SetRotation(engine::Quat rot);
  void Awake();
  void Update() override;
  void Reset() override;

  // --- the footprint on the navigation grid ---
  void StartLogicMap();  // Marks it in the current room, and gives auto battle the task to come here.
  void ClearLogicMap();

  // --- interaction; `target` is null if the actor that shot at it is gone ---
  virtual void OnColliderIn(BaseActor* target);
  virtual void OnColliderOut(BaseActor* target);
  void OnEventStart(BaseActor* target);
  void OnEventSuccess(BaseActor* target);
  void OnEventFail(BaseActor* target);

  // --- called by its states ---
  InteractableController& controller() const { return *controller_.get(); }
  void retire();  // It can no longer be used: its panel closes, and auto battle forgets it.

 protected:
  virtual void CreateCollider() {}
  virtual void cancelInteraction();  // Stops whatever waits for the hero or for a panel.

  BaseColliderUnit* colliderUnit() const;  // the template's collider; null if it has none
  void createScanner();
  void startOnce(BaseActor* target);  // Starts its event. It is used up then, even if the event never succeeds.
  bool isUsable() const { return !hasStarted_ && !data.EventDone && !IsInDeathState(); }

 private:
  void onEventUI(BaseActor* target);
  void onEventUISuccess();
  void OnEventUICallback();
  void releaseAutoBattle();
  void stopInteractingSFX();

  engine::Ref<InteractableController> controller_;
  bool hasStarted_ = false;           // its event has started, and may not start again
  bool isNeedResetLogicMap_ = false;  // the current grid carries its footprint
  bool isSounding_ = false;           // it has started its interactingSFX
  engine::Registration logicMapChanged_;
  engine::Registration panelAnswered_;  // while its event waits for a panel

  InteractableStatePrepare prepare_{*this, fsm};
  InteractableStateRunning running_{*this, fsm};
  InteractableStateDeath death_{*this, fsm};
};

}  // namespace game
