// The hero's screen on the game's own content, for a player who has won the first battle. A finger taps its
// buttons.
#pragma once

#include <gmock/gmock.h>

#include <string>

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/growth_tables.h"
#include "framework/timer.h"
#include "profile/player_save.h"
#include "screens/hero/equipment_panel.h"
#include "screens/hero/evolutionary_tree_strengthen.h"
#include "screens/hud_stage.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_text.h"

namespace game {

class HeroFixture : public testing::Test {
 protected:
  HeroFixture() { stage.player.setStage(2); }

  void open() {
    screen = &stage.open<EquipmentPanel>(PanelType::Equipment);
    stage.pass(0.2);  // until its keys work too
  }

  // Replaces the profile by one that `change` makes of it.
  template <class Change>
  void setProfile(Change change) {
    PlayerSave record = stage.player.record();
    change(record);
    stage.player.Heroes.read(record);
    stage.player.Weapon.read(record);
    stage.player.Talent.read(record);
  }

  engine::Object& page(std::string_view path) { return *screen->EquipmentContent->child(path); }
  static std::string textOf(const engine::Object& object) { return object.get<engine::Label>()->text(); }
  std::string text(std::string_view path) { return textOf(page(path)); }
  void tap(std::string_view path) { stage.tap(page(path)); }
  void press(engine::Key key) { stage.play(engine::InputScript().key(key).wait(2)); }

  HUDStage stage;
  EquipmentPanel* screen = nullptr;
};

}  // namespace game
