// What the hero waits at. An interactable tells the SceneInteraction panel, which chooses the waiting time by it.
#pragma once

namespace game {

enum class SceneInteractionType { BloodPool = 0, Roguelike = 1 };

// The key in the panel's `sceneObjects` under which the hero's HP bar gives it the ring that shows the waiting
// time.
inline constexpr int sceneInteractionRing = 0;

}  // namespace game
