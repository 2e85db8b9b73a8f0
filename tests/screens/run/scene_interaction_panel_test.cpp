/*
 * Opens the scene interaction panel for a chosen kind and counts the INTERACTIVE_START_SUCCESS
 * events that follow, to pin down when an interaction completes and when it is cancelled. The kind
 * travels through the panel's UI data, and game.pass moves the time on between opening, closing
 * and the checks.
 */
#include "screens/run/scene_interaction_panel.h"

#include <gtest/gtest.h>

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/engine.h"
#include "framework/event_system.h"
#include "framework/scene_interaction_type.h"
#include "support/test_game.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

class SceneInteractionPanelTest : public testing::Test {
 protected:
  // The kind has to be stored before the push, so that it is in place when the panel opens.
  void open(SceneInteractionType type) {
    game.ui.GetUIData(PanelType::SceneInteraction)
        .enums.set(SceneInteractionPanel::typeKey, static_cast<int>(type));
    game.ui.PushUI(PanelType::SceneInteraction);
  }
  SceneInteractionPanel& panel() { return *game.ui.GetUI<SceneInteractionPanel>(PanelType::SceneInteraction); }

  TestGame game;
  int completions = 0;
  // Declared after game and the counter, so it is destroyed before both.
  engine::Registration listener =
      game.events.AddListener(EventType::INTERACTIVE_START_SUCCESS, [this](EventArguments) { ++completions; });
};

TEST_F(SceneInteractionPanelTest, ItCompletesOnceAfterTheTimeOfItsKind) {
  // Read before the first opening, so a run with the pool's own 1.5 seconds can't have altered it.
  const double usual = panel().CostTime;
  for (const auto& [type, seconds] :
       {std::pair{SceneInteractionType::BloodPool, 1.5}, {SceneInteractionType::Roguelike, usual}}) {
    completions = 0;
    open(type);
    // For the pool the checks fall at 1.45, 1.55 and 3.55 seconds: not yet, once, and still once.
    game.pass(seconds - 0.05);
    EXPECT_EQ(completions, 0);
    game.pass(0.1);
    EXPECT_EQ(completions, 1);
    game.pass(2);
    EXPECT_EQ(completions, 1);
    game.ui.CloseUI(PanelType::SceneInteraction);
  }
}

TEST_F(SceneInteractionPanelTest, ClosingItAtTheLastMomentCancelsAndEmptiesIt) {
  open(SceneInteractionType::BloodPool);
  // 1.47 of 1.5 seconds fills about 98 percent, so the panel closes just short of completion.
  game.pass(1.47);
  EXPECT_GT(panel().Article->fill(), 0.9f);
  game.ui.CloseUI(PanelType::SceneInteraction);
  game.pass(1);
  EXPECT_EQ(completions, 0);
  EXPECT_EQ(panel().Article->fill(), 0);
}

TEST_F(SceneInteractionPanelTest, ALevelChangeWhileItFillsHidesTheRing) {
  engine::Object& ring = game.engine.scene.create("Ring");
  ring.add<engine::Element>();
  ring.add<engine::Image>();
  ring.setActive(false);
  game.ui.GetUIData(PanelType::SceneInteraction).sceneObjects.set(sceneInteractionRing, &ring);
  open(SceneInteractionType::BloodPool);
  EXPECT_TRUE(ring.activeInHierarchy());
  // No time has passed since the opening, so the ring is hidden by the reset and not by a
  // completed interaction.
  game.ui.Reset();
  EXPECT_FALSE(ring.activeInHierarchy());
}

}  // namespace
}  // namespace game
