/*
 * Holds the table of scenes that can be opened by name, and opens them. Every entry pairs a name
 * and a help text with a function of one common signature. Scenes that need less than a whole
 * TestSceneDef are fitted to it by the two templates below. openTestScene() registers the game's
 * types with the engine, searches this table and then the caller's, and calls the function that it
 * finds.
 */
#include <algorithm>

#include "app/scenes/campaign/campaign_scene.h"
#include "app/scenes/campaign/monkey_scene.h"
#include "app/scenes/cards_scene.h"
#include "app/scenes/ending_scenes.h"
#include "app/scenes/fight/fight_scene.h"
#include "app/scenes/interactables_scene.h"
#include "app/scenes/loading_scene.h"
#include "app/scenes/menus_scene.h"
#include "app/scenes/panel_scene.h"
#include "app/scenes/rigs_scene.h"
#include "app/scenes/run/run_scene.h"
#include "app/scenes/skills/build_scene.h"
#include "app/scenes/skills/skills_scene.h"
#include "app/scenes/test_scene.h"
#include "app/scenes/tutorial/tutorial_scene.h"
#include "app/scenes/widget_scene.h"
#include "app/types.h"
#include "engine/engine.h"

namespace game {
namespace {

// Fits a function that takes only the engine to the signature of TestSceneKind::open. As the
// function is a template argument, each use makes a plain function whose address can stand in the
// table. The definition is dropped altogether, so --show and the language have no effect on such a
// scene.
template <auto open>
std::unique_ptr<TestScene> inAnyLanguage(engine::Engine& engine, const TestSceneDef&) {
  return open(engine);
}

// The same for functions that also take a language. Nothing else in the definition reaches them,
// so a scene that starts to use `show` or `save` must take the whole TestSceneDef and be listed
// without this wrapper, as openMenusScene is.
template <auto open>
std::unique_ptr<TestScene> inItsLanguage(engine::Engine& engine, const TestSceneDef& def) {
  return open(engine, def.language);
}

}  // namespace

// The table is built at the first call and lives until the program ends, so callers may keep the
// reference. Names and help texts are views of string literals, and a text built at run time would
// have to live as long.
const std::vector<TestSceneKind>& testScenes() {
  // Each name must occur once, because the search stops at the first match. Names are compared
  // whole, so "fight" doesn't get in the way of "fight-boxes".
  static const std::vector<TestSceneKind> all = {
      {"run", "a whole chapter, played by auto battle; --help lists its switches", openRunScene},
      {"tutorial", "the first battle, played by a newcomer; --show 3,1 shows that step", openTutorialScene},
      {"campaign", "the whole game, played by a finger; --save DIR goes on from there", openCampaignScene},
      {"monkey", "random taps, drags and keys, all over the whole game; --save DIR as well", openMonkeyScene},
      {"fight", "one room, nine waves of monsters; auto battle plays while there is no input", openFightScene},
      {"fight-no-rolls", "the same without auto roll", openFightWithoutRolls},
      {"fight-careful", "the same with a bot that dodges every warning marker", openCarefulFight},
      {"fight-random-keys", "the same with a bot that presses random keys", openFightWithRandomKeys},
      {"fight-boxes", "the fight with its hit boxes and hurt boxes drawn", openFightWithBoxes},
      {"interactables", "every interactable; auto battle uses them in turn",
       inItsLanguage<openInteractablesScene>},
      {"skills", "each skill, status and reaction in turn, against standing monsters", openSkillsScene},
      {"build", "three upgraded skills against 12 attacking monsters; --show picks the build", openBuildScene},
      {"build-crowd", "the same against 30 monsters, for measuring", openCrowdedBuildScene},
      {"panel", "texts, a bar, a list and a button on the canvas", inAnyLanguage<openPanelScene>},
      {"rigs", "every rig with all its animations, and the effects of a fight", inAnyLanguage<openRigsScene>},
      {"crowd", "25 rigs in a busy fight, for measuring", inAnyLanguage<openCrowdScene>},
      {"victory", "the victory, with its rewards", inItsLanguage<openVictoryScene>},
      {"defeat", "the defeat, with its rewards", inItsLanguage<openDefeatScene>},
      {"resurrection", "the offer of a resurrection", inItsLanguage<openResurrectionScene>},
      {"global-buffs", "the global buffs, two of them charged", inItsLanguage<openGlobalBuffScene>},
      {"dialogue", "Acorn and Bulb talk through a pipe", inItsLanguage<openDialogueScene>},
      {"posters", "the three advertisements in turn", inItsLanguage<openPosterScene>},
      {"menus", "one panel between the runs; --show Equipment,middle names it and the profile", openMenusScene},
      {"widgets", "every widget in every state", inItsLanguage<openWidgetScene>},
      {"loading", "the loading bar at two thirds", inItsLanguage<openLoadingScene>},
      {"chapter", "a chapter card", inItsLanguage<openChapterScene>},
      {"cards", "the card draw", openCardDrawScene},
      {"card-tips", "the same with the keywords of the first card explained", openCardTipsScene},
      {"card-pack", "the card pack with every card", inItsLanguage<openCardPackScene>},
      {"card-pack-tip", "the same with the levels of one card listed", inItsLanguage<openCardPackTipScene>},
      {"dialog", "the confirmation dialog", inItsLanguage<openDialogScene>},
  };
  return all;
}

// There are three outcomes: a scene, null for an unknown name, or an exception from the scene
// itself, as when --show names a tutorial step that doesn't exist.
std::unique_ptr<TestScene> openTestScene(std::string_view name, engine::Engine& engine, const TestSceneDef& def,
                                         std::span<const TestSceneKind> tools) {
  // Comes before the search because a scene may already build its objects while it is being
  // opened.
  addGameTypes(engine.types);
  // The game's own scenes come first, so a tool of the same name would never be reached. The
  // vector is turned into a span explicitly, since both elements of the braced list need one type.
  // No entries are copied, and `tools` only has to live for this call.
  for (const std::span<const TestSceneKind> list : {std::span<const TestSceneKind>(testScenes()), tools})
    for (const TestSceneKind& kind : list)
      if (kind.name == name) return kind.open(engine, def);
  return nullptr;
}

}  // namespace game
