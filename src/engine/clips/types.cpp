/*
 * Makes ClipPlayer known to the given table under its name.
 */
#include "engine/clips/types.h"

#include "engine/clips/clip_player.h"

namespace engine {

void addClipTypes(ComponentTypes& types) { types.add<ClipPlayer>("ClipPlayer"); }

}  // namespace engine
