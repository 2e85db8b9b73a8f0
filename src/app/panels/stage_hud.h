// Opens the panels that are shown over every level of a run.
#pragma once

namespace game {

class UIManager;

void openStageHUD(UIManager& ui);

// Only the move and attack panels. Keys and controller move the hero only after the move panel has been open.
void openControls(UIManager& ui);

}  // namespace game
