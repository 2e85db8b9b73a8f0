// A save may come from a version with other tables, or may have been edited. The parts of the profile read only a
// repaired record, so they can rely on its values.
#pragma once

namespace game {

struct PlayerSave;

// Replaces each value that makes no sense by the nearest one that does, and logs a warning for it.
void repair(PlayerSave& record);

}  // namespace game
