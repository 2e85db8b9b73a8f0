// Actors may pass through each other, but two figures in one place can't be told apart. So a monster is drawn a
// little to the side while it overlaps another actor. Its position, its colliders and its warnings don't move.
#pragma once

namespace engine {
struct View;
}

namespace game {

class BaseActor;

// Returns by how many world units the actor should be drawn to the right on the screen; `now` is by how many it
// is. Bosses are always drawn where they are, and so is the hero, unless he would hide how a boss breaks up.
// Nobody is moved off the walkable floor.
float elbowRoomFor(const BaseActor& actor, float now, const engine::View& view);

}  // namespace game
