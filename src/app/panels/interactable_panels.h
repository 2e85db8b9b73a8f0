// Lets interactables open and close panels, which their layer knows only by name.
#pragma once

#include <string_view>

#include "ui/panels/panel_type.h"

namespace game {

class InteractableManager;
class UIManager;

PanelType panelNamed(std::string_view name);  // None if there is no such panel
bool isPanelName(std::string_view name);

void connectPanels(InteractableManager& interactables, UIManager& ui);

}  // namespace game
