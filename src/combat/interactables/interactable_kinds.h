// The three ways to use an interactable: by touching it, by waiting at it, and by striking it.
#pragma once

#include "combat/interactables/base_interactable.h"
#include "framework/scene_interaction_type.h"

namespace game {

// Its event starts at the first contact.
class TouchInteractable final : public BaseInteractable {
 public:
  using BaseInteractable::BaseInteractable;
  void OnColliderIn(BaseActor* target) override;
  void OnColliderOut(BaseActor* target) override;

 private:
  void CreateCollider() override { createScanner(); }
};

// It shows the SceneInteraction panel while the hero stands at it. Its event starts when that panel has filled,
// and may start again until it has succeeded.
class ButtonInteractable final : public BaseInteractable {
 public:
  ButtonInteractable(const ResInteractable& res, SceneInteractionType uiType)
      : BaseInteractable(res), uiType_(uiType) {}
  void Update() override;
  void OnColliderIn(BaseActor* target) override;
  void OnColliderOut(BaseActor* target) override;

 private:
  void CreateCollider() override { createScanner(); }
  void cancelInteraction() override;
  void closeButton();

  const SceneInteractionType uiType_;
  engine::Registration pressed_;  // while it shows the panel
};

// Its event starts with the last of a number of hits.
class AttackInteractable final : public BaseInteractable {
 public:
  AttackInteractable(const ResInteractable& res, int attackTimes)
      : BaseInteractable(res), AttackTimes(attackTimes) {}
  void OnColliderIn(BaseActor* target) override;
  void Reset() override;

  const int AttackTimes;

 private:
  void CreateCollider() override;

  int attacked_ = 0;
};

}  // namespace game
