// The game's own weapon tree and its ceremony. The player has won chapter 3, which the sword needs.
#pragma once

#include <gmock/gmock.h>

#include <string>
#include <string_view>

#include "app/sandbox.h"
#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "screens/tree/character_select_slot.h"
#include "screens/tree/evolutionary_tree_panel.h"
#include "screens/tree/weapon_details.h"
#include "support/analytics_memory.h"
#include "support/widget_stage.h"
#include "ui/widgets/base_button.h"

namespace game {

// Opens the real panels in a full game stage and acts on them by key. The usual order is own,
// open, and then a press or a look at a node.
class TreeFixture : public testing::Test {
 protected:
  static constexpr int cannotUnlock = 35;

  TreeFixture() {
    stage.languages.ChangeLanguage(LanguageType::SimpleChinese);
    stage.player.ReachTheMaxStage(3);
    stage.ui.hooks.mayOpen = [](PanelType next) {
      return next != PanelType::PushGift;
    };  // It would cover the tree.
    // Comes last, so that a test counts only the events it causes itself.
    analytics.events.clear();
  }

  // Adds to what the player already has, so two calls add up.
  void own(int emblems, int swordHorns) {
    stage.player.Res.AddEvolutionEmblem(emblems);
    stage.player.Res.AddSwordHorn(swordHorns);
  }
  void open(PanelType panel = PanelType::EvolutionaryTree) {
    stage.ui.PushUI(panel);
    stage.pass(0.6);  // shortcuts are deaf before that
  }
  // The lookups here and below are dereferenced unchecked, so the panel, weapon and path must
  // exist.
  EvolutionaryTreePanel& tree() { return *stage.ui.GetUI<EvolutionaryTreePanel>(PanelType::EvolutionaryTree); }
  CharacterSelectSlot& node(int weapon) { return *tree().node(weapon)->slot.get(); }
  engine::Object& part(PanelType panel, std::string_view path) {
    return *stage.ui.GetUI(panel)->object().child(path);
  }
  std::string textOf(const engine::Object& label) { return label.get<engine::Label>()->text(); }
  // Compares the whole text in the current language, so a label that merely contains the tip
  // doesn't count.
  bool showsTip(int text) {
    bool isShown = false;
    std::vector<engine::Label*> labels;
    for (const engine::Object* root : stage.engine.scene.roots()) root->collect(labels, true);
    for (const engine::Label* label : labels) isShown |= label->text() == stage.texts.GetUIText(text);
    return isShown;
  }
  void press(engine::Key key) { stage.play(engine::InputScript().key(key).wait(2)); }

  // Must stand before the stage, which keeps a pointer to it: members are built in this order and
  // destroyed in reverse.
  AnalyticsMemory analytics;
  WidgetStage stage{{.analytics = &analytics}};
};

}  // namespace game
