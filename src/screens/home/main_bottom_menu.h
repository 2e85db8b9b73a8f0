// The bottom menu: four tabs for the cards, the weapon tree, the hero and the chapters. On the start screen
// exactly one of these screens is open; in a run, where the menu is slimmer, pressing the open tab again closes
// it, and another button returns to the fight.
#pragma once

#include <cstddef>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "ui/panels/panel_type.h"

namespace engine {
class ClipPlayer;
}

namespace game {

class BaseButton;
class BaseUI;
class RedDot;

class MainBottomMenu final : public engine::Component {
 public:
  std::vector<engine::Ref<BaseButton>> bottomBtnList;  // in the order of the tabs
  engine::Ref<RedDot> EvolutionaryTreeRedDot, EquipmentRedDot, ChooseLevelDot;
  engine::Ref<BaseButton> returnToFightBtn;
  engine::Ref<engine::ClipPlayer> layouts;  // poses the menu by the clip "Home" or "Run"

  void OnEnter();
  void HandBookEnter() { enter(0); }
  void AdvanceEnter() { enter(1); }
  void EquipmentEnter() { enter(2); }
  void LevelChooseEnter() { enter(3); }
  void NormalAllBottom();
  bool isAway() const;  // It has slid off the screen.
  void PressedBottomBtn(int index);

  static void CloseOtherUI(PanelType type);
  static bool CheckLevelRewards();     // whether the box of a chapter that was won is still full
  static bool CheckUnlockAbleActor();  // whether a weapon can be unlocked now

  void created() override;
  void frame() override;
  static const engine::Fields& fields();

 private:
  void addBadges();
  void enter(std::size_t index);
  void release(const BaseUI& panel);

  std::vector<engine::Registration> listeners_;
};

}  // namespace game
