/*
 * Checks how one level gives way to the next, how a run ends and what is left behind. Calls such
 * as changeToNextLevel() change the counters at once, but the world is rebuilt in a following
 * frame, so a test runs frames before it looks at the new level. The last tests write content that
 * can't be built and expect an error in the log and no remains of a level.
 */
#include <set>
#include <tuple>

#include "world/level_fixture.h"
#include "world/stage/base_scene.h"

namespace game {
namespace {

class StageFlow : public LevelFixture {
 protected:
  void countStages() {
    listener = game->events.AddListener(EventType::STAGE_CHANGE, [this](EventArguments) { ++stages; });
  }
  int stages = 0;
  engine::Registration listener;
};

TEST_F(StageFlow, CountersChangeAtOnceAndTheWorldAtTheSafePoint) {
  begin(5);
  countStages();
  enterSecondRoom();
  const int heroUid = hero().data.Uid;
  // Unlike the full health of a new hero, 60 shows that this one is carried over, both in the save
  // and into the next level.
  hero().data.CurHp = 60;

  // The second request before the frame is dropped: the level goes from 1 to 2, not to 3. False
  // means that a level is left to play.
  EXPECT_FALSE(stage().changeToNextLevel(true));
  EXPECT_FALSE(stage().changeToNextLevel(true));
  EXPECT_TRUE(stage().level == 2 && game->player.run.level == 2 && game->player.run.levels == 3);
  // The save already names level 2 but still holds seed 5, as the seed changes together with the
  // world.
  const PlayerSave saved = *game->sandbox.services.saves.LoadFromJson<PlayerSave>();
  EXPECT_TRUE(saved.QSOn && saved.QSLevel == 2 && saved.QSSeed == 5 && saved.QSHP == 60);
  EXPECT_EQ(rooms().getCurRoom(), rooms().GetRoomByID(1));

  frame();
  EXPECT_EQ(stages, 1);
  EXPECT_NE(game->player.run.seed, 5);
  EXPECT_EQ(rooms().getCurRoom(), rooms().GetRoomByID(0));
  EXPECT_TRUE(hero().data.Uid == heroUid && hero().data.CurHp == 60);
  game->player.Config.AutoBattleEnabled = true;
  pass(2);
  EXPECT_LT(glm::distance(hero().position(), engine::Vec3(-2, 0, 1)), 0.5f) << "its old goal is forgotten";
}

TEST_F(StageFlow, AnEffectOnEveryMonsterEndsOnlyOneLevel) {
  writeTrigger("End", R"(["TriggerCountDown", "End", 1500])",
               R"(["AddSkillEffect", "Enemy", 301], ["NextLevel"])");
  writeLevel({.start = R"("room": "Plain", "usualTriggers": ["End"])"});
  begin();
  countStages();
  // Three monsters get the effect and NextLevel asks once more, yet the level rises by one. The
  // new level has the same countdown of 1500 ms, and 0.6 s is too short for it to run out again.
  for (int i = 0; i < 3; ++i) enemy(mob, {3, i});
  pass(0.6);
  EXPECT_TRUE(stage().level == 2 && stages == 1);
  EXPECT_EQ(actors().Actors().size(), 1u);
}

TEST_F(StageFlow, AfterTheLastLevelNothingIsSavedOrBuilt) {
  begin();
  stage().ChangeLevel(3, false);
  frames(2);
  countStages();
  // True tells that no level follows. The second call doesn't count on: the level stays at 4, one
  // past the last, and the save at 3.
  EXPECT_TRUE(stage().changeToNextLevel(false));
  EXPECT_TRUE(stage().changeToNextLevel(false));
  frame();
  EXPECT_TRUE(stage().level == 4 && stages == 0 && game->player.QuickSave.Level == 3);
  stage().replayTheLastLevel();
  EXPECT_EQ(stage().level, 1);
}

TEST_F(StageFlow, ARowStaysInForceWithinItsLevels) {
  writeLevel({}, "Other");
  // Levels 1 and 2 have two rows to draw from, 30 to 70; levels 3 to 5 have one, which is taken in
  // spite of its weight of 0. goTo(3) leaves the first range, so the next goTo(1) draws anew.
  // Twenty independent draws would all take the second row with a chance of 0.7^20, less than one
  // in a thousand.
  content.write("ResChapter", R"([
      {"chapter": 0, "levelIDs": [1, 2], "themeID": 1, "roomConfigID": 1, "monsterConfigID": 1, "randomWeight": 30},
      {"chapter": 0, "levelIDs": [1, 2], "themeID": 1, "roomConfigID": 2, "monsterConfigID": 1, "randomWeight": 70},
      {"chapter": 0, "levelIDs": [3, 5], "themeID": 1, "roomConfigID": 1, "monsterConfigID": 1001, "randomWeight": 0}])");
  begin();
  const auto goTo = [&](int level) {
    stage().ChangeStageAndLevel(0, level);
    frame();
    return stage().roomConfigID;
  };
  std::set<int> picked;
  for (int i = 0; i < 20; ++i) {
    const int row = goTo(1);
    picked.insert(row);
    EXPECT_EQ(goTo(2), row);
    EXPECT_TRUE(stage().levelRange == Cell(1, 2) && stage().levelRangeInChapter == Cell(1, 5) &&
                !stage().IsForest);
    goTo(3);
    EXPECT_TRUE(stage().IsForest);
  }
  EXPECT_EQ(picked.size(), 2u);
}

TEST_F(StageFlow, AClearedStageLeavesNothingForTheNextRun) {
  writeLayout("Plain", {.waypoints = R"({"pathFindingNodes": [{"pos": [5, 0, 5], "size": [1, 1]}]})"});
  begin();
  stage().ClearStage();
  EXPECT_TRUE(game->waypoints.PathFindUnits().empty() && game->playerTasks.PlayerAIEvents().empty());
  EXPECT_TRUE(actors().Actors().empty() && battle().triggerAreas.areas().empty());
  EXPECT_TRUE(battle().triggers.triggerCount() == 0 && rooms().levelRoot()->children().empty());
  EXPECT_EQ(game->colliders.count(), 0u);
  EXPECT_FALSE(game->player.run.isInRoom);
  frames(2);
}

TEST_F(StageFlow, AHundredLevelsLeaveAsMuchAsOne) {
  writeLayout("Plain", {.refreshPoints = R"({"mInfos": [{"monsters": [{"pos": [4, 4]}, {"pos": [4, -4]}]}]})",
                        .waypoints = R"({"pathFindingNodes": [{"pos": [5, 0, 5], "size": [1, 1]}]})"});
  writeTrigger("Fight", heroEnters("Start"),
               R"(["StartCreateMonsters"], ["CreateObj", "InteractiveObj", 1, 3, 0])");
  writeLevel({.middle = R"("room": "Plain", "usualTriggers": ["RoomNext", "Fight"],
                           "usualInteractableObjInfo": [{"interID": 2, "pos": [0, 6]}])"});
  begin();
  const auto playALevel = [&] {
    enterSecondRoom();
    frames(3);
    EXPECT_EQ(actors().Actors().size(), 3u);
    stage().Against();
    frames(2);
    return std::tuple(game->engine.scene.size(), game->events.listenerCount(), game->colliders.count(),
                      battle().triggers.triggerCount(), game->waypoints.PathFindUnits().size());
  };
  // The later counts are compared with those after the first replay, so what is built once and
  // kept doesn't matter, but what grows with each level does.
  const auto afterOne = playALevel();
  for (int level = 2; level <= 100; ++level) ASSERT_EQ(playALevel(), afterOne) << "level " << level;
}

TEST_F(StageFlow, ABaseSceneBuildsTheSameLevelWithoutEnteringIt) {
  begin(5);
  const std::string ofTheRun = dump();
  // The run's level has to go first, or dump() would show it beside the new scene. Winding the
  // random numbers back gives the scene the draws that the run had.
  stage().ClearStage();
  rooms().utility.AgainstRandom();
  engine::Engine& engine = game->engine;
  const RoomStyleSO& style = *rooms().utility.loadStyleSO("Test");
  const BaseScene missing(engine.scene, engine.assets, engine.templates, "Nowhere", style);
  EXPECT_EQ(missing.roomsManager.GetRoomCount(), 0);

  const BaseScene scene(engine.scene, engine.assets, engine.templates, "Test", style);
  EXPECT_EQ(dump(), ofTheRun);
  EXPECT_TRUE(scene.roomsManager.GetRoomCount() == 3 && !scene.roomsManager.getCurRoom());
  EXPECT_TRUE(actors().Actors().empty() && battle().triggers.triggerCount() == 0);
}

// --- levels that can't be built

struct BrokenLevel {
  const char* file;  // under SO/, or a table
  const char* json;
  const char* error;
};
// GoogleTest prints a parameter through this function, in place of the raw bytes of the struct.
void PrintTo(const BrokenLevel& level, std::ostream* to) { *to << level.error; }

class Unbuildable : public LevelFixture, public testing::WithParamInterface<BrokenLevel> {};

TEST_P(Unbuildable, EndsTheRunAtTheStartScreen) {
  const std::string_view file = GetParam().file;
  file.starts_with("Res") ? content.write(file, GetParam().json) : writeSO(file, GetParam().json);
  start();
  std::vector<PanelType> opened;
  game->ui.hooks.mayOpen = [&](PanelType panel) {
    opened.push_back(panel);
    return false;
  };
  Player& player = game->player;
  // Takes the run's price of 5 up front, so that a return to MaxPowerValue proves that the failed
  // start gave it back.
  player.Power.RemovePower(player.run.stamina = 5);
  EXPECT_FALSE(stage().StartStage(1, 1));
  EXPECT_EQ(player.Power.PowerValue(), PlayerPower::MaxPowerValue) << "a run that can't begin costs nothing";
  EXPECT_TRUE(log.contains(GetParam().error));
  EXPECT_THAT(opened, testing::ElementsAre(PanelType::StartChooseLevel));
  EXPECT_TRUE(!stage().hasStage() && rooms().GetRoomCount() == 0 && game->manager.IsGameOver);
  frames(2);
  // The hook refers to opened, which ends with this function, while the fixture's game lives on.
  game->ui.hooks.mayOpen = {};
}

// Each entry spoils one file and leaves the fixture's others in force. The errors arise at
// different depths, from the choice of a chapter row to the pieces of a room. Shop and Elite clash
// at 1 because neither gives a position. A route from [0, 0] to itself is a single room, which has
// to be a Start.
constexpr BrokenLevel brokenLevels[] = {
    {"ResChapter", R"([{"chapter": 0, "levelIDs": [2, 3]}])", "Level 1 of chapter 0 can't be built"},
    {"ResRoomConfig", R"([{"id": 1, "roomSO": "Nowhere"}])", "Nowhere.json: can't be read"},
    {"MapSOs/LevelSOs/Test",
     R"({"pathData": {"startRoomsCoordinates": [[0, 0]], "endRoomsCoordinates": [[0, 1]]}})",
     "there is no route from [0, 0] to [0, 1]"},
    {"MapSOs/LevelSOs/Test",
     R"({"pathData": {"startRoomsCoordinates": [[0, 0]], "endRoomsCoordinates": [[0, 0]]}})",
     "allRooms lacks Start"},
    {"MapSOs/LevelSOs/Test", R"({"pathData": {}, "specialRooms": [{"type": "Shop"}, {"type": "Elite"}]})",
     "specialRooms has 1 twice"},
    {"MapSOs/LevelSOs/Test", R"({"pathData": {}, "hallwayConfig": {"usualTriggers": ["Typo"]}})",
     "there is no trigger Typo"},
    {"MapSOs/RoomSOs/Plain", R"({"size": [20, 20]})", "monsterRefreshPoints is empty"},
    {"MapSOs/RoomSOs/Plain", R"({"size": [20, 20], "highWalls": [{"walls": [{"hType": "A_2x2"}]}]})",
     "Test has no high wall A_2x2"},
    {"MapSOs/RoomSOs/Plain",
     R"({"size": [9, 9], "monsterRefreshPoints": [{"mInfos": [{"monsters": [{"mType": "Boss"}]}]}]})",
     "ResMonsterConfig 1 has no actor for Boss"},
    {"MapSOs/RoomTypeStyleSOs/Plain", R"({"floorTemplates": ["Typo"]})", "there is no template \"Typo\""},
    {"MapSOs/StyleSOs/Test", R"({"environmentTemplate": "Environments/Test"})", "rStyleRoomsInfos lacks Monster"},
    {"TriggerAreaSOs/Corridor", R"({"aType": "Circle", "size": [2, 2]})", "needs a rectangle Corridor"},
};
INSTANTIATE_TEST_SUITE_P(Levels, Unbuildable, testing::ValuesIn(brokenLevels));

TEST_F(StageFlow, ALaterLevelThatCannotBeBuiltLeavesNoHalfOfAWorld) {
  // The change names level 2, room 2, so level 1 builds as usual. changeToNextLevel() merely asks
  // for the next one; the failure comes in the frames after it, and then even the hero is gone.
  writeLevel({.more = R"("modifyRoomInfos": [{"modifyRooms": [[2, 2]], "baseInfo": {"room": "Nowhere"}}])"});
  begin();
  stage().changeToNextLevel(true);
  frames(2);
  EXPECT_TRUE(log.contains("Level 2 of chapter 0 can't be built"));
  EXPECT_TRUE(actors().Actors().empty() && rooms().levelRoot()->children().empty());
}

}  // namespace
}  // namespace game
