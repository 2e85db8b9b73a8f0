/*
 * Fills the hooks of the interactables with functions that push and close panels, translating
 * names into PanelType. The hooks keep a reference to `ui`, which must outlive their use.
 */
#include "app/panels/interactable_panels.h"

#include "combat/interactables/interactable_manager.h"
#include "screens/run/scene_interaction_panel.h"
#include "ui/ui_manager.h"

namespace game {

// The index in panelNames serves as the enum's value, so both must keep the same order.
PanelType panelNamed(std::string_view name) {
  for (std::size_t i = 0; i < panelCount; ++i)
    if (panelNames[i].name == name) return static_cast<PanelType>(i);
  return PanelType::None;
}

bool isPanelName(std::string_view name) { return panelNamed(name) != PanelType::None; }

void connectPanels(InteractableManager& interactables, UIManager& ui) {
  InteractableManager::Hooks& hooks = interactables.hooks;
  hooks.openInteraction = [&ui](SceneInteractionType type) {
    // The type is stored before the push, so that the panel can find it when it opens.
    ui.GetUIData(PanelType::SceneInteraction).enums.set(SceneInteractionPanel::typeKey, static_cast<int>(type));
    ui.PushUI(PanelType::SceneInteraction);
  };
  hooks.closeInteraction = [&ui] { ui.CloseUI(PanelType::SceneInteraction); };

  hooks.isPanel = isPanelName;
  hooks.openPanel = [&ui](std::string_view name) { ui.PushUI(panelNamed(name)); };
  hooks.closePanel = [&ui](std::string_view name) { ui.CloseUI(panelNamed(name)); };
  hooks.openCardDraw = [&ui](float seconds) { ui.PushUI(PanelType::PopSkill, seconds, true); };
}

}  // namespace game
