// What the hero waits at. An interactable tells the SceneInteraction panel, which chooses the waiting time by it.
#pragma once

namespace game {

enum class SceneInteractionType { BloodPool = 0, Roguelike = 1 };

}  // namespace game
