// The power rating during a run, which includes cards and buffs.
#pragma once

namespace game {

// Returns the rating of the hero's current attributes, or 0 if there is no hero.
int GetPlayerActorPower();

}  // namespace game
