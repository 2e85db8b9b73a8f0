/*
 * These tests check which pictures are asked for in advance. A victory, the hero's fall or a panel
 * being shown goes in through the game's events and hooks, and loads() then draws the canvas and
 * looks for a sprite among its tools.
 */
#include "app/panels/pictures_ahead.h"

#include <gtest/gtest.h>

#include "actors/actor_manager.h"
#include "engine/engine.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "profile/player.h"
#include "support/test_game.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

struct PicturesAheadTest : testing::Test {
  PicturesAheadTest() { game.engine.assets.decodesImages = true; }

  // Draws a hundred frames before it looks the sprite up, so a picture that is asked for some
  // frames later counts too.
  bool loads(const std::string& sprite) {
    game.engine.assets.decodesImages = false;  // They only have to be asked for.
    for (int frame = 0; frame < 100; ++frame) {
      engine::DrawList list;
      list.clear({});
      game.engine.canvas.draw(list);
    }
    game.engine.assets.decodesImages = true;
    return game.engine.canvas.tools().sprites.contains(sprite);
  }

  TestGame game;
  PicturesAhead pictures{game.events, *game.manager.ActorManager, game.ui};
};

TEST_F(PicturesAheadTest, TheFirstVictoryOverTheLastChapterIsCelebratedInTheMorning) {
  // Stage 5 is beyond the highest one reached, 4, but it isn't the last. Stage 6 after 5 is, and
  // brings the morning picture.
  game.player.ReachTheMaxStage(4);
  game.player.CurStage = 5;
  game.events.PostEvent(EventType::VICTORY);
  EXPECT_TRUE(loads("Backdrops/triumph") && !loads("Backdrops/triumph_morning"));

  game.player.ReachTheMaxStage(5);
  game.player.CurStage = 6;
  game.events.PostEvent(EventType::VICTORY);
  EXPECT_TRUE(loads("Backdrops/triumph_morning"));
}

TEST_F(PicturesAheadTest, TheStartScreenFollowsADefeat) {
  game.manager.ActorManager->hooks.heroFalls();
  EXPECT_TRUE(loads("Backdrops/triumph") && !loads("Backdrops/home"));
  // The hero's fall alone must not bring the home pictures. They follow when the defeat panel is
  // shown.
  game.ui.hooks.shown(*game.ui.GetUI(PanelType::Defeat));
  EXPECT_TRUE(loads("Backdrops/home") && loads("Slot/LevelChoose/fern_gallery"));
  EXPECT_FALSE(loads("Backdrops/home_morning"));
}

}  // namespace
}  // namespace game
