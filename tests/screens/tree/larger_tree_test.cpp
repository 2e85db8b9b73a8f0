// A tree of five weapons, two of which the game uses.
#include <gmock/gmock.h>

#include <cmath>
#include <optional>

#include "app/sandbox.h"
#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/canvas/screen_point.h"
#include "engine/clips/clip_player.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "engine/input/script.h"
#include "screens/tree/character_select_branch.h"
#include "screens/tree/character_select_slot.h"
#include "screens/tree/evolutionary_tree_panel.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {
namespace {

// Starts an engine and a game on a temporary content folder whose two weapon tables are replaced,
// then opens the tree. The selection is made with CheckPanel, while drags are played as scripts of
// finger input.
class LargerTreeTest : public testing::Test {
 protected:
  LargerTreeTest() {
    const std::filesystem::path own = CONTENT_FOLDER;
    // Bundles that stay unchanged are linked, but design is copied, because writing its tables
    // through a link would change the real content.
    for (const char* bundle : {"builtin", "ui", "audio", "common"})
      std::filesystem::create_directory_symlink(own / bundle, content_.path() / bundle);
    std::filesystem::copy(own / "design", content_.path() / "design", std::filesystem::copy_options::recursive);
    // Weapons 2 and 3 follow 1, and 4 and 5 follow 2. An offset counts from the weapon before it,
    // so 5 stands at (-400, 420) + (0, 900) = (-400, 1320) from the root.
    write("ResWeaponUnlock", R"([
{"id": 1, "iconPath": "acorn", "unlocked": 1, "rootBranchLength": 120},
{"id": 2, "iconPath": "bulb", "unlocked": 1, "preWeapon": 1, "nodeOffset": [-400, 420], "rootBranchLength": 60},
{"id": 3, "unlocked": -1, "preWeapon": 1, "nodeOffset": [500, 420], "branchIcon0": "left", "branchOffset0": [9, 7],
 "branchLayout0": -1, "branchIcon1": "none"},
{"id": 4, "unlocked": -1, "preWeapon": 2, "nodeOffset": [-500, 500]},
{"id": 5, "unlocked": -1, "preWeapon": 2, "nodeOffset": [0, 900]}])");
    // Weapon 3 has an actor and a skill here although the game doesn't use it, so the panel can't
    // hide them merely for lack of data.
    write("ResWeapon", R"([
{"id": 1, "name": "One", "actorIDs": [1]}, {"id": 2, "name": "Two", "actorIDs": [2]},
{"id": 3, "name": "Three", "actorIDs": [1], "skillParams": [11]}, {"id": 4, "name": "Four", "actorIDs": [1]},
{"id": 5, "name": "Five", "actorIDs": [1]}])");
    // The engine is created once the tables are in place, and the game after it, since it is built
    // on the engine.
    engine.emplace(engine::EngineDef{.content = content_.path()});
    game.emplace(*engine);
    game->services.ui.PushUI(PanelType::EvolutionaryTree);
    pass(0.5);
  }

  void pass(double seconds) {
    // Rounded, because a product such as 0.3 * 60 may fall just below the whole number and lose a
    // frame.
    for (long frames = std::lround(seconds * 60); frames > 0; --frames) engine->frame();
  }
  EvolutionaryTreePanel& tree() {
    return *game->services.ui.GetUI<EvolutionaryTreePanel>(PanelType::EvolutionaryTree);
  }
  CharacterSelectSlot& node(int weapon) { return *tree().node(weapon)->slot.get(); }
  engine::Vec2 placeOf(int weapon) { return elementOf(node(weapon)).position() - tree().startNode->position(); }
  engine::Vec2 pixelOf(const engine::Object& object) {
    return engine::screenPoint(engine->canvas, object, {0.5f, 0.5f});
  }
  void play(engine::InputScript script) {
    // One frame follows each step of the script, so the panel sees the input as it would from a
    // real finger.
    while (!script.finished()) {
      script.play(engine->input);
      engine->frame();
    }
  }
  // Returns how often the side lights have started.
  int drag(float pixelsPerFrame) {
    const auto& light = *tree().object().child("LightLeft")->get<engine::ClipPlayer>();
    engine::Vec2 finger = engine->canvas.screen() * engine::Vec2(0.5f, 0.75f);
    play(engine::InputScript().press(finger).wait());
    int sweeps = 0;
    for (int frame = 0; frame < 30; ++frame) {
      // Counts changes from stopped to playing, so a sweep that lasts for several frames counts
      // once. The left light stands for both.
      const bool wasPlaying = light.isPlaying();
      finger.x += pixelsPerFrame;
      play(engine::InputScript().move(finger).wait());
      sweeps += light.isPlaying() && !wasPlaying ? 1 : 0;
    }
    play(engine::InputScript().move(finger).release().wait());
    return sweeps;
  }

  // Declared before the game that is built on it, so the game is destroyed first.
  std::optional<engine::Engine> engine;
  std::optional<Sandbox> game;

 private:
  void write(const std::string& table, std::string_view rows) const {
    // ASSERT_TRUE returns from the function around it, which a constructor doesn't permit; hence
    // this helper.
    ASSERT_TRUE(engine::replaceFile(content_.path() / "design/Assets/DesignData" / (table + ".asset"), rows));
  }
  engine::TemporaryFolder content_;
};

TEST_F(LargerTreeTest, EachNodeStandsAtItsOffsetAndOwnedBranchesLieInFront) {
  EXPECT_EQ(placeOf(3), engine::Vec2(500, 420));
  EXPECT_EQ(placeOf(5), engine::Vec2(-400, 1320));
  // Later siblings are drawn over earlier ones, so the branch of the owned weapon 2 covers that of
  // 3.
  EXPECT_GT(node(2).object().siblingIndex(), node(3).object().siblingIndex());
}

TEST_F(LargerTreeTest, TheLinesMeetAtTheJunctionBetweenTwoWeapons) {
  const CharacterSelectBranch& root = *node(1).branch.get();
  const engine::Element& start = elementOf(*root.StartBranch.get());
  // The line is as long as rootBranchLength plus its own width, which leaves room for the corner
  // at the junction.
  EXPECT_EQ(start.size().y, start.size().x + 120);
  // The root has no weapon before it and weapon 3 none after it, so the line on that side is
  // hidden.
  EXPECT_FALSE(root.EndBranch.object()->active());
  EXPECT_FALSE(node(3).branch->StartBranch.object()->active());
  engine->canvas.layout();
  for (const int weapon : {2, 3}) {
    const engine::Element& across = *node(weapon).branch->middleBranch.get();
    engine::Vec2 junction;
    // The middle of the corner lies 120 plus half a width up the starting line. It is converted
    // through canvas coordinates into those of the crossing line, which must cover it, or a gap
    // would show.
    ASSERT_TRUE(across.toLocal(start.toCanvas()({0, 120 + start.size().x / 2}), junction));
    EXPECT_TRUE(across.rect().contains(junction)) << weapon;
  }
  EXPECT_EQ(node(2).branch->EndBranch->nowState(), ButtonStateType::Normal);
  EXPECT_EQ(node(3).branch->EndBranch->nowState(), ButtonStateType::Disabled);
}

TEST_F(LargerTreeTest, ADecorationBehindTheNodesKeepsItsPlaceAndAMissingOneIsHidden) {
  const engine::Image& decoration = *node(3).branch0.get();
  // The decoration hangs under another parent than its node, yet must stand at the node's place
  // plus its offset: (500, 420) + (9, 7) = (509, 427).
  EXPECT_EQ(decoration.object().parent(), tree().backBranchList.get());
  EXPECT_EQ(elementOf(decoration).position() - tree().startNode->position(), placeOf(3) + engine::Vec2(9, 7));
  EXPECT_FALSE(node(3).branch1.object()->active() || node(3).branch2.object()->active());
}

TEST_F(LargerTreeTest, TheTreeMovesToTheSelectedWeaponUnlessAFingerTakesIt) {
  // Where the selected weapon rests. Once weapon 2 is selected, it has to arrive at this same
  // pixel.
  const engine::Vec2 home = pixelOf(node(1).object());
  tree().CheckPanel(2);
  pass(1.6);
  EXPECT_LT(glm::distance(pixelOf(node(2).object()), home), 1);

  tree().CheckPanel(1);
  pass(0.3);
  // The finger comes down 0.3 seconds into the movement, and even a short touch must stop it for
  // good.
  play(engine::InputScript().press(engine->canvas.screen() * engine::Vec2(0.5f, 0.8f)).wait().release().wait());
  const engine::Vec2 taken = pixelOf(node(1).object());
  pass(1.6);
  EXPECT_EQ(pixelOf(node(1).object()), taken);
  // Proves that the tree was caught on its way and hadn't simply arrived.
  EXPECT_GT(glm::distance(taken, home), 50);
}

TEST_F(LargerTreeTest, OnlyAFastDragSweepsTheLights) {
  pass(1.5);
  // Two pixels a frame is too slow for a sweep. Twelve to the left starts one, which isn't
  // repeated although the finger keeps its speed for 30 frames.
  EXPECT_EQ(drag(2), 0);
  EXPECT_EQ(drag(-12), 1);
}

TEST_F(LargerTreeTest, AWeaponThatTheGameDoesNotUseShowsNeitherSkillsNorALock) {
  tree().CheckPanel(3);
  const engine::Object& details = *tree().object().child("Details");
  EXPECT_TRUE(details.child("Information/Unused")->activeInHierarchy());
  EXPECT_FALSE(details.child("Information/Used")->active() || tree().object().child("Unlock")->active());
  EXPECT_FALSE(details.child("Stand/Hero")->active() || details.child("Stand/Head")->active());
  // Going back to a used weapon must restore what the unused one has hidden.
  tree().CheckPanel(1);
  EXPECT_TRUE(details.child("Stand/Hero")->active() && details.child("Information/Used")->active());
}

}  // namespace
}  // namespace game
