// Gives the panels that pay or announce something what they show, for the scene "menus".
#pragma once

#include "ui/panels/panel_type.h"

namespace game {

void prepareSample(PanelType panel);  // from the profile; call it before the panel is pushed

}  // namespace game
