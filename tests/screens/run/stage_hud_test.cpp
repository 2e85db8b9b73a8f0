// The panels of a run together, as the stage opens them.
#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_manager.h"
#include "engine/canvas/canvas_layer.h"
#include "engine/core/allocations.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "screens/controls/controls_stage.h"
#include "screens/run/sight_tip_panel.h"

namespace game {
namespace {

// Measures what the panels cost at rest, by comparing counters before and after a run of frames,
// and follows a healing pool from its start until the attack buttons return. The game, the hero
// and the lookup of parts come from ControlsTest.
class StageHUDTest : public ControlsTest {
 protected:
  using enum PanelType;

  // The number of meshes, of texts and images alike, that all layers have built.
  int builds() {
    // The layers' counters keep growing, so a single sum means little; callers subtract an earlier
    // one.
    int sum = 0;
    for (int index = 0; game.ui.CheckLayout(index); ++index)
      sum += game.ui.GetLayout(index)->object().get<engine::CanvasLayer>()->builds();
    return sum;
  }
  void draw(int frames) {
    // The draw list is requested after each frame, so that the work of drawing is measured along
    // with the update.
    for (int frame = 0; frame < frames; ++frame) {
      game.frame();
      game.engine.drawList();
    }
  }
};

TEST_F(StageHUDTest, AtRestItBuildsNoTextAndAllocatesNothing) {
  constexpr int lantern = 7;
  addCore().maxCharge = 2;
  game.player.setStage(2);
  game.player.Power.RemovePower(5);  // as a run costs, so the countdown of the refill runs
  game.player.GlobalBuff.ChargeBuffTime(GBuffType::HurtReduce, 600);
  game.manager.InteractableManager->CreateInteractable(lantern, {60, 0, 0});
  // The first 180 frames are a warm-up in which texts, meshes and buffers may still be built.
  draw(180);
  // Without these checks a panel that failed to open would pass as one that costs nothing.
  for (const PanelType panel : {MainTopGroup, MainMiddleGroup, ChapterState, SightTip, PlayerMove, PlayerAttack})
    ASSERT_TRUE(game.ui.UIisOpen(panel));
  ASSERT_TRUE(game.ui.GetUI<SightTipPanel>(SightTip)->CardArrowList->children()[0]->active());

  // The builds are counted before the allocations are read, and in the opposite order at the end,
  // so the counting itself stays outside the measured span.
  const int built = builds();
  const long allocated = engine::allocations();
  draw(180);
  EXPECT_EQ(engine::allocations() - allocated, 0);
  EXPECT_EQ(builds() - built, 0);
}

TEST_F(StageHUDTest, AHealingPoolTakesThePlaceOfTheAttackButtonsUntilItHasHealed) {
  constexpr int fountain = 5;
  int completions = 0;
  const auto listener =
      game.events.AddListener(EventType::INTERACTIVE_START_SUCCESS, [&](EventArguments) { ++completions; });
  // Nearly dead, so that the healing shows.
  hero().data.CurHp = 1;
  InteractableManager& objects = *game.manager.InteractableManager;
  objects.GetInteractableByUid(objects.CreateInteractable(fountain, hero().position() + Vec3(0, 0, 1.2f)))
      ->StartLogicMap();
  // Waits at most 60 frames for the panel, so that the times below run from its opening. If it
  // doesn't open, the first check after the wait fails.
  for (int frame = 0; frame < 60 && !game.ui.UIisOpen(SceneInteraction); ++frame) game.frame();

  // The pool takes 1.5 seconds: 1.4 is just before completion, and 0.2 more is just after it.
  game.pass(1.4);
  EXPECT_TRUE(game.ui.UIisOpen(SceneInteraction));
  EXPECT_FALSE(game.ui.UIisOpen(PlayerAttack));
  EXPECT_FALSE(part("normalContent", PlayerMove).active());
  EXPECT_EQ(completions, 0);
  game.pass(0.2);
  EXPECT_EQ(completions, 1);

  // Nobody closes the panel here; it has to go by itself and bring back the attack buttons without
  // completing twice.
  game.pass(2);
  EXPECT_EQ(completions, 1);
  EXPECT_GT(hero().data.CurHp, 1);
  EXPECT_FALSE(game.ui.UIisOpen(SceneInteraction));
  EXPECT_TRUE(game.ui.UIisOpen(PlayerAttack));
  EXPECT_TRUE(part("normalContent", PlayerMove).active());
}

}  // namespace
}  // namespace game
