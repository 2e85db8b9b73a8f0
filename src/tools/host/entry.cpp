#include "tools/host/entry.h"

#include <algorithm>

#include "app/scenes/save_profile.h"
#include "app/scenes/test_scene.h"
#include "engine/engine.h"

namespace game {

Entry::Entry(engine::Engine& engine, const TestSceneDef& def)
    : application_(engine, {.folder = profile(engine),
                            .advertisements = &advertisements_,
                            .analytics = def.analytics,
                            .language = def.language}),
      frame_(engine.hooks.game),
      chapter_(std::max(def.run.chapter, 1)) {}

// Saves the profile of a player who has won the first battle, with auto battle off, and returns its folder.
const std::filesystem::path& Entry::profile(engine::Engine& engine) const {
  PlayerSave record;
  record.HeroLevel = record.PrimalLevel = record.SwordLevel = record.SelectedWeapon = 1;
  record.MaxStage = 2;
  record.AutoBattle = 0;
  saveProfile(engine, folder_.path(), record);
  return folder_.path();
}

void Entry::frame() {
  frame_();
  if (isHooked_ || !game()) return;
  isHooked_ = true;
  game()->hud.openDialogue = [](std::span<const ResDialogue* const>, const std::function<void()>& over) {
    if (over) over();  // A dialogue would only be in the way.
  };
  const auto mayOpen = game()->services.ui.hooks.mayOpen;
  game()->services.ui.hooks.mayOpen = [this, mayOpen](PanelType panel) {
    if (panel == PanelType::StartChooseLevel) start();
    return panel != PanelType::StartChooseLevel && (!mayOpen || mayOpen(panel));
  };
}

// The start screen also opens behind the last level of a chapter. The quick save would resume the run there.
void Entry::start() {
  hasStarted_ = true;
  game()->GiveupQuickSave();
  game()->player.setStage(chapter_);
  game()->ResetStage();
}

}  // namespace game
