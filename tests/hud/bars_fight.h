// A fight with the game's own bars above the fighters. Its frames run whole: clips play, bars follow.
#pragma once

#include "actors/fight.h"
#include "engine/canvas/element.h"
#include "hud/scene_hud.h"
#include "hud/types.h"
#include "ui/widgets/base_slot.h"

namespace game {

class BarsFight : public Fight {
 public:
  BarsFight() {
    content.write("ResActor", R"([{"id": 1, "name": "hero", "actorType": "Hero"},
        {"id": 7, "name": "mob", "actorType": "Mob", "hp": 100, "height": 2},
        {"id": 8, "name": "statue", "hp": 100}])");
    for (const char* part : {"builtin/SO/UISO", "ui/UI/SFX", "ui/Widgets", "ui/Style", "ui/Assets/GameRes/UI/Slot",
                             "ui/Assets/GameRes/UI/Widgets"}) {
      std::filesystem::create_directories(content.folder() / part);
      std::filesystem::copy(
          std::filesystem::path(CONTENT_FOLDER) / part, content.folder() / part,
          std::filesystem::copy_options::recursive | std::filesystem::copy_options::overwrite_existing);
    }
    start();
    addHudTypes(game->engine.types);
    game->engine.assets.open("ui");
    hud.emplace();
    actors().setHUD(&*hud);
  }
  ~BarsFight() { actors().setHUD(nullptr); }

  void pass(double seconds) {
    for (int frames = static_cast<int>(std::lround(seconds / game->step)); frames > 0; --frames) {
      frame();
      hud->bars.Update();
      game->engine.scene.frame(static_cast<float>(game->step));
      game->engine.scene.animate();
      game->engine.scene.lateFrame();
    }
  }

  BaseUI* barOf(const BaseActor& actor) const { return hud->bars.GetHPBar(*actor.EntityGO.get()); }
  static const BaseSlot& slotOf(const BaseUI& bar) { return *bar.object().get<BaseSlot>(); }
  static float hpOf(const BaseUI& bar) { return slotOf(bar).images[0]->fill(); }
  static float widthOf(const BaseUI& bar) { return slotOf(bar).sceneObjects[0]->get<engine::Element>()->size().x; }

  std::optional<SceneHUD> hud;
};

}  // namespace game
