#include "app/scenes/run/cards_by_lot.h"

#include "framework/util/random_utils.h"
#include "screens/cards/pop_skill.h"
#include "ui/ui_manager.h"

namespace game {

void chooseCardsByLot(UIManager& ui) {
  if (auto* draw = ui.GetUI<PopSkill>(PanelType::PopSkill))
    draw->hooks.candidate = [](int count) { return RandomUtils::GetRandom(0, count); };
}

}  // namespace game
