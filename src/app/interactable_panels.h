// Lets interactables open and close panels, which their layer doesn't know.
#pragma once

#include <string_view>

namespace game {

class InteractableManager;
class UIManager;

bool isPanelName(std::string_view name);  // whether a PanelType has this name

void connectPanels(InteractableManager& interactables, UIManager& ui);

}  // namespace game
