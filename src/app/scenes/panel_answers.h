// How the scripted players answer each panel that waits for somebody, and which of them lies in front.
#pragma once

#include <string_view>

#include "ui/panels/panel_type.h"

namespace engine {
class Object;
}

namespace game {

struct PanelAnswer {
  PanelType panel;
  std::string_view part;              // what to touch; see find_part.h. An empty one is the whole panel.
  float delay = 1;                    // the seconds in which somebody sees what the panel is about
  PanelType owner = PanelType::None;  // of the part, if it is another panel's
};

// Returns the answer to the panel that lies in front of all others that wait, or null if none does. The card draw
// is among them, although its answer takes more than one touch.
const PanelAnswer* frontPanelAnswer();

const engine::Object* partOf(const PanelAnswer& answer);  // null if there is none

}  // namespace game
