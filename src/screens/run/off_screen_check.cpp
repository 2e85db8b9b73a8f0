/*
 * Collects the positions of entities out of the camera's view. CheckActorAndItemInCamera() walks
 * the enemy camp and the interactables, and each live or unused candidate goes through
 * isInCamera(), which tests up to three points around its feet. SightTipPanel reads the two lists,
 * so they have to be filled before it places its arrows.
 */
#include "screens/run/off_screen_check.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_manager.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "presentation/camera/camera_manager.h"

namespace game {

static bool isInCamera(engine::Vec3 feet, float height, float radius) {
  // The feet themselves aren't tested. Both offsets are first converted by the camera manager, and
  // the upward one is also rotated by CameraForLookDValue.
  const CameraManager& camera = CameraManager::Instance();
  const engine::Vec3 up =
      camera.RotateXAxia(camera.ResultProjectVec3({0, height, 0}, true), GameConfig::CameraForLookDValue);
  const engine::Vec3 side = camera.ResultProjectVec3({radius, 0, 0}, true);
  return camera.isCameraVisible(feet + up) || camera.isCameraVisible(feet - side) ||
         camera.isCameraVisible(feet + side);
}

bool CheckActorInCamera(const BaseActor& actor) {
  return isInCamera(actor.position(), actor.data.res.height, actor.data.res.radius);
}

// No size is read from a card, so 1 serves as both height and radius.
bool CheckCardInCamera(const BaseInteractable& card) { return isInCamera(card.position(), 1, 1); }

void OffScreenCheck::CheckActorAndItemInCamera() {
  const GameManager& game = GameManager::Instance();
  LostActors.clear();
  for (const BaseActor* enemy : game.ActorManager->GetCampActors(EntityCamp::Enemy))
    if (!enemy->IsDead() && !CheckActorInCamera(*enemy)) LostActors.push_back(enemy->position());

  LostCards.clear();
  for (const auto& item : game.InteractableManager->Interactables()) {
    const bool isCard = item->data.NameType == ResInteractabelNameType::Rougelike;
    const bool isUsed = item->data.EventDone || item->IsInDeathState();
    if (isCard && !isUsed && !CheckCardInCamera(*item)) LostCards.push_back(item->position());
  }
}

}  // namespace game
