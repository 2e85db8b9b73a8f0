/*
 * Sets the default weapon and the chapter first, so both are in place when ResetStage() runs.
 */
#include "app/scenes/run/begin_run.h"

#include "app/game_core.h"

namespace game {

void beginRun(GameCore& game, int chapter) {
  game.services.ui.Reset();
  game.player.Weapon.ChangeWeapon(game.player.Weapon.curDefaultWeapon());
  game.player.setStage(chapter);
  game.ResetStage();
}

}  // namespace game
