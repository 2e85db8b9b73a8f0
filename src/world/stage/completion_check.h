// Finds the levels that can be built but not finished, whatever their seed, by rehearsing every room and hallway
// of every row of ResChapter. What keeps a level from being built is left to LevelCheck.
#pragma once

#include <string>
#include <vector>

namespace game {

class RoomUtility;
struct Tables;
struct TriggerAssets;

// Returns the faults, without repetitions.
std::vector<std::string> checkCompletion(const RoomUtility& utility, const TriggerAssets& triggers,
                                         const Tables& tables);

}  // namespace game
