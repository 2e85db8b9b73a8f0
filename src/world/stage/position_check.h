// Finds what stands in a wall or a decoration, and doors that can't be reached. A room draws its high walls, its
// decorations and its monsters independently of each other, so every combination must work.
#pragma once

#include <string>
#include <vector>

namespace game {

class RoomUtility;
struct Tables;
struct TriggerAssets;

// Returns the faults of all layouts that a row of ResChapter uses, without repetitions. What keeps a level from
// being built is left to LevelCheck.
std::vector<std::string> checkPositions(const RoomUtility& utility, const TriggerAssets& triggers,
                                        const Tables& tables);

}  // namespace game
