// Prepares what a chapter's rooms may show, behind the chapter card. Otherwise the first use of a template would
// build it, load its rig or texture, or repack the scenery's atlas in the middle of the run.
#pragma once

namespace engine {
class Engine;
}

namespace game {

class RoomUtility;

// Creates each piece of the chapter's styles and each interactable once, without showing them.
void prewarmScenery(int chapter, const RoomUtility& rooms, engine::Engine& engine);

}  // namespace game
