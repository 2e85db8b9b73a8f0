// A Fight with the real HUD, which shows HP bars above the actors.
#pragma once

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "hud/hp_bars.h"
#include "hud/scene_hud.h"
#include "support/fight.h"
#include "ui/panels/base_ui.h"
#include "ui/widgets/base_slot.h"

namespace game {

// Extends the fight by copying the authored HUD parts into the test's own content folder. The
// accessors read a bar through its BaseSlot, so they depend on the order of its images and
// objects: the first image is the HP fill, and the first object gives the width.
class BarsFight : public Fight {
 public:
  BarsFight() {
    // The three actors differ in what concerns a bar: only the mob shows danger, and the statue
    // has neither a type nor a height.
    content.write("ResActor", R"([{"id": 1, "name": "hero", "actorType": "Hero", "height": 2},
        {"id": 7, "name": "mob", "actorType": "Mob", "hp": 100, "height": 2, "isShowDanger": true},
        {"id": 8, "name": "statue", "hp": 100}])");
    for (const char* part :
         {"builtin/Fonts", "builtin/SO/UISO", "ui/UI/SFX", "ui/Widgets", "ui/Style", "ui/Assets/GameRes/UI/Slot",
          "ui/Assets/GameRes/UI/Widgets", "ui/Assets/GameRes/UI/Numbers"}) {
      std::filesystem::create_directories(content.folder() / part);
      std::filesystem::copy(
          std::filesystem::path(CONTENT_FOLDER) / part, content.folder() / part,
          std::filesystem::copy_options::recursive | std::filesystem::copy_options::overwrite_existing);
    }
    content.writeFile("builtin/SO/EffectSOs/Fx_enemy_danger.json", R"({"lifeTimeS": 9})");
    // The content has to be complete before this call, and the HUD can be taken from the game only
    // after it.
    start();
    hud = &game->hud;
    actors().setHUD(hud);
  }

  // Looks the bar up by the actor's entity object. The helpers below dereference the bar, so a
  // test has to check the pointer first.
  BaseUI* barOf(const BaseActor& actor) const { return hud->bars.GetHPBar(*actor.EntityGO.get()); }
  static const BaseSlot& slotOf(const BaseUI& bar) { return *bar.object().get<BaseSlot>(); }
  static float hpOf(const BaseUI& bar) { return slotOf(bar).images[0]->fill(); }
  static float widthOf(const BaseUI& bar) { return slotOf(bar).sceneObjects[0]->get<engine::Element>()->size().x; }

  SceneHUD* hud = nullptr;
};

}  // namespace game
