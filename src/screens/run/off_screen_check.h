// Finds the enemies and the card pick-ups that the camera doesn't show.
#pragma once

#include <vector>

#include "engine/core/math.h"

namespace game {

class BaseActor;
class BaseInteractable;

// An entity is on the screen if its head or one of its sides is.
bool CheckActorInCamera(const BaseActor& actor);
bool CheckCardInCamera(const BaseInteractable& card);

struct OffScreenCheck {
  std::vector<engine::Vec3> LostActors, LostCards;  // their positions

  // Fills both lists anew. Dead enemies and used pick-ups are left out, because there is no reason to go there.
  void CheckActorAndItemInCamera();
};

}  // namespace game
