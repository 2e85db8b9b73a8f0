// The hero who fights with a weapon, as the screens between the runs show him.
#pragma once

#include <string>

#include "engine/core/math.h"

namespace engine {
class Image;
class Object;
}  // namespace engine

namespace game {

class UIRigRender;

std::string heroHeadOf(int weaponID);  // the sprite of the portrait; "" if there is none
std::string heroNameOf(int weaponID);  // "" if the weapon has no hero

// Shows the portrait. If there is none, logs a warning, leaves the image as it is and returns false.
bool showHeroHead(engine::Image& image, int weaponID);

UIRigRender* heroPreviewOf(int weaponID);  // null if it has none

// Puts the preview into `holder`, in place of any other, where it stands idle. The previews are shared: another
// screen may take it away again.
void showHero(engine::Object& holder, int weaponID, engine::Color color = engine::Color(1));

}  // namespace game
