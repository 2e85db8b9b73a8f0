#pragma once

namespace engine {
class Object;
}

namespace game {

class UIRigRender;

// Puts the preview of that hero into `holder`, in place of any other. The previews are shared: another screen may
// take it away again. Returns null, and leaves the holder empty, if the hero has none.
UIRigRender* showHero(engine::Object& holder, int actorID);

}  // namespace game
