// The game's name: as text for the window's title and the save folder, and as a picture on the first screens.
#pragma once

#include "framework/text/language_so.h"

namespace engine {
class Object;
}

namespace game {

inline constexpr const char* title = "Tinwood";

// Shows the name in that language on a screen's child "Name". The splash screen and the loading panel open before
// the language's own tables are loaded.
void showTitle(const engine::Object& screen, LanguageType language);

}  // namespace game
