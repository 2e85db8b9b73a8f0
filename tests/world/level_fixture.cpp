/*
 * Writes a small set of game content as JSON, starts the game on it and prints the finished level
 * as text. The constructor writes a complete default level, and the write methods replace single
 * files of it under the same paths. They have to run before begin(), which builds the stage from
 * what is there by then. After that, dump() walks the object tree under the level's root, so that
 * a test can compare names, places and turns as plain lines.
 */
#include "world/level_fixture.h"

#include <cmath>
#include <stdexcept>

namespace game {
namespace {

// Puts a parent before its children, depth first, with one line of name, x, z and yaw for an
// object. Tests match runs of these lines, so the order of children counts as well.
void describeTree(const engine::Object& object, std::string& into) {
  const engine::Vec3 at = object.transform.worldPosition();
  // Rounds to one decimal. Adding 0.0f turns a negative zero into a plain one: -0.04 becomes -0.4,
  // rounds to -0 and would print as "-0" without it.
  const auto tidy = [](float number) { return std::round(number * 10) / 10 + 0.0f; };
  // The yaw is rounded before the remainder is taken, so 359.7 gives 360 and then 0. A negative
  // yaw would keep its sign.
  into += fmt::format("{} {} {} {}\n", object.name(), tidy(at.x), tidy(at.z),
                      std::lround(object.transform.worldEuler().y) % 360);
  for (const engine::Object* child : object.children()) describeTree(*child, into);
}

}  // namespace

LevelFixture::LevelFixture() {
  content.write("ResActor", R"([{"id": 1, "actorType": "Hero", "cmdMapperID": 1, "template": "Body"},
                                {"id": 7, "actorType": "Mob", "hp": 10}])");
  // The rows refer to each other by id: the chapter's theme, room and monster config of 1 meet the
  // rows with id 1 in the next three tables, and monsterID1 of 7 is the Mob above.
  content.write("ResChapter", R"([{"chapter": 0, "levelIDs": [1, 3], "themeID": 1, "roomConfigID": 1,
                                   "monsterConfigID": 1}])");
  content.write("ResThemeConfig", R"([{"id": 1, "themeSO": "Test"}])");
  content.write("ResRoomConfig", R"([{"id": 1, "roomSO": "Test"}, {"id": 2, "roomSO": "Other"}])");
  content.write("ResMonsterConfig", R"([{"id": 1, "monsterID1": 7}, {"id": 1001, "monsterID1": 7}])");
  content.write("ResRoomMonsterAdj", R"([{"id": 1}, {"id": 2, "hp": 3}, {"id": 3}])");
  content.write("ResSkillEffect", R"([{"id": 301, "type": "ToNextLevel"}])");
  // The ids 1 and 2 are the constants drop and chest of the fixture, as 7 is mob and 301 is
  // nextLevelEffect. They have to change together.
  content.write("ResInteractable", R"([
      {"id": 1, "template": "Drop", "templateBundle": "common", "interactableObjType": "FallingObj", "interactType": "Touch", "lifetime": -1,
       "recycleTime": 100},
      {"id": 2, "template": "Chest", "templateBundle": "common", "interactableObjType": "Static", "interactType": "Touch", "lifetime": -1,
       "deathRemainTime": -1}])");
  content.writeFile("builtin/SO/CollidersSOs/Body/hurt_SO.json",
                    R"({"customizedColliders": [{"shape": "Arc", "circleSize": [0.4, 360, 0]}]})");
  content.writeFile("builtin/Environments/Test.json", R"({"virtualCamera": {"distance": 20}})");

  // Passed to fmt as an argument, so its braces stay single. Braces written in the format strings
  // below must be doubled.
  const std::string touch = R"({"type": "EditSceneObjectCollider",
      "colliderUnit": {"shape": "Arc", "circleSize": [1.5, 360, 0], "campFilter": "PlayerOnly"}})";
  writeTemplate("Drop", fmt::format(R"("components": [{}])", touch));
  writeTemplate("Chest",
                fmt::format(R"("components": [{}, {{"type": "BaseCompositElement", "nodeType": "ShortWall",
                                                            "allBoxes": [{{"sbSize": [1, 1]}}]}}])",
                            touch));
  for (const char* name : {"Body", "Floor", "Tiles", "A", "B", "C", "Hallway", "Rail", "Pot", "Pillar", "Rubble"})
    writeTemplate(name);
  // The box reaches from z -4 to 0, so it lies on one side of the wall's own line. The door frames
  // below cover the same 32 in width with boxes from -16 to -3 and from 3 to 16. That leaves a
  // passage 6 wide, which the leaf of 6 x 1 fills.
  for (const char* name : {"WallD", "WallE"})
    writeTemplate(name, R"("components": [{"type": "BaseCompositElement",
                                           "allBoxes": [{"center": [0, -2], "sbSize": [32, 4]}]}])");
  // The frame's last box covers the passage too. The clips move the leaf.
  for (const char* name : {"DoorD", "DoorE"})
    writeTemplate(name, R"("components": [
      {"type": "BaseCompositElement", "allBoxes": [{"center": [-9.5, -2], "sbSize": [13, 4]},
          {"center": [9.5, -2], "sbSize": [13, 4]}, {"sbSize": [8, 1]}]},
      {"type": "DoorController"},
      {"type": "EditSceneObjectCollider", "colliderUnit": {"rectSize": [1, 6, 0], "campFilter": "Both"}},
      {"type": "ClipPlayer", "clips": [
          {"name": "open", "tracks": [{"target": "Leaf.active", "curves": [[[0, 0]]]}]},
          {"name": "close", "tracks": [{"target": "Leaf.active", "curves": [[[0, 1]]]}]}]}],
    "children": [{"name": "Leaf", "active": false,
                  "components": [{"type": "ChangeableElement", "allBoxes": [{"sbSize": [6, 1]}]}]}])");

  writeSO("MapSOs/StyleSOs/Test", R"({"environmentTemplate": "Environments/Test",
      "hallWayTemplate": "Hallway", "handRailTemplate": "Rail",
      "floorDecorationTemplates": [{"fType": "A_2x2", "template": "Pot"}],
      "highWallTemplates": [{"hType": "B_2x2", "template": "Pillar"}],
      "rStyleRoomsInfos": [{"rType": "Start", "rTypeInfo": "Plain"}, {"rType": "Monster", "rTypeInfo": "Plain"},
                           {"rType": "Boss", "rTypeInfo": "Plain"}]})");
  writeSO("MapSOs/RoomTypeStyleSOs/Plain", R"({"floorTemplates": ["Floor", "Tiles"],
      "cornerTemplatesForA": ["A"], "cornerTemplatesForB": ["B"], "cornerTemplatesForC": ["C"],
      "airWallsForD": ["WallD"], "airWallsForE": ["WallE"],
      "openAndCloseDoorTemplatesForD": ["DoorD"], "openAndCloseDoorTemplatesForE": ["DoorE"]})");
  // The footprint comes from fSize and hSize, not from the name of the kind: A_2x2 covers 2 x 1
  // here. Tests of the navigation map count on these numbers.
  writeSO("MapSOs/RoomSOs/BaseInfoSOs/BaseInfoSO", R"({
      "floorDecorationInfoSO": {"hType": "ShortWall", "baseInfos": [{"fType": "A_2x2", "fSize": [2, 1]}]},
      "highWallInfoSO": {"hType": "HighWall", "baseInfos": [{"hType": "B_2x2", "hSize": [2, 2]}]}})");
  writeSO("MapSOs/RoomObjSOs/RoomObjsSO", R"({"infos": [{"objID": 1, "objTemplate": "Rubble"}]})");
  for (const std::string area : {"Start", "Corridor", "HallWay_Out"})
    writeSO("TriggerAreaSOs/" + area, R"({"aType": "Rect", "size": [6, 3]})");
  writeSO("TriggerAreaSOs/HallWay_Start", R"({"aType": "Rect", "size": [6, 1]})");
  // Level's defaults name these two triggers, RoomNext for the rooms and HallNext for the
  // hallways, so a level written with {} leads from start to end.
  writeTrigger("RoomNext", heroEnters("Corridor"), R"(["ChangeNavMap", "Next"])");
  writeTrigger("HallNext", heroEnters("HallWay_Out"), R"(["ChangeNavMap", "Next"])");
  writeLayout("Plain", {});
  writeLevel({});
}

// The parts are pasted in as they are. A default of "{}" gives a list with one set that has no
// entries, while the empty waypoints give an empty list.
void LevelFixture::writeLayout(std::string_view name, const Layout& layout) {
  writeSO(fmt::format("MapSOs/RoomSOs/{}", name),
          fmt::format(R"({{"size": {}, "floorDecorations": [{}], "highWalls": [{}], "monsterRefreshPoints": [{}],
                           "pathFindingNodeLayouts": [{}]}})",
                      layout.size, layout.decorations, layout.highWalls, layout.refreshPoints, layout.waypoints));
}

// The parts for the rooms and level.more stand next to commas inside an object, so they need at
// least one key: an empty string would leave broken JSON. The hallway part fills a list and may be
// empty.
void LevelFixture::writeLevel(const Level& level, std::string_view name) {
  writeSO(fmt::format("MapSOs/LevelSOs/{}", name),
          fmt::format(R"({{"pathData": {}, "cellSize": [40, 40], "hallWaySize": [4, 6],
              "playerBornPosInfo": {{"pos": [-2, 1]}}, "hallwayConfig": {{"usualTriggers": [{}]}}, {},
              "allRooms": [{{"type": "Start", {}}}, {{"type": "Monster", {}}}, {{"type": "Boss", {}}}]}})",
                      level.route, level.hallway, level.more, level.start, level.middle, level.boss));
}

// Replaces the constructor's RoomNext and HallNext with closed ones, so it must come before
// begin(). The level has to list the triggers too, through roomWithWayBack and hallwayWithWayBack.
void LevelFixture::writeWaysBack() {
  // Each leads on or back once another trigger has enabled it.
  const auto writeMove = [this](std::string_view name, std::string_view area, std::string_view move) {
    writeSO(fmt::format("GameTriggerSOs/{}", name),
            fmt::format(R"({{"isOpen": false, "conList": [["TriggerArea", "{}", "In", "Actor", "Self", "More", 0]],
                             "thingsTriggered": [["ChangeNavMap", "{}"]]}})",
                        area, move));
  };
  writeMove("RoomNext", "Corridor", "Next");
  writeMove("RoomLast", "Start", "Last");
  writeMove("HallNext", "HallWay_Out", "Next");
  writeMove("HallLast", "HallWay_Start", "Last");
  writeTrigger("RoomOpens", R"(["TriggerCountDown", "RoomOpens", 1000])",
               R"(["OperateDoor", "Out", true], ["TriggerCloseOrOpen", "RoomNext", true])");
  writeTrigger("HallOpens", R"(["TriggerCountDown", "HallOpens", 1000])",
               R"(["TriggerCloseOrOpen", "HallNext", true])");
  // The hero arrives inside the area that leads back. RoomLast therefore stays closed until he has
  // stepped out of it, or he would be sent back at once.
  writeTrigger("RoomEntered", R"(["TriggerArea", "Start", "Out", "Actor", "Self", "More", 0])",
               R"(["TriggerCloseOrOpen", "RoomLast", true])");
  writeTrigger("HallEntered", R"(["TriggerArea", "HallWay_Start", "Out", "Actor", "Self", "More", 0])",
               R"(["TriggerCloseOrOpen", "HallLast", true])");
}

// Fails the test for every error logged so far before it throws, so the report shows why a level
// was not built. It throws because a fatal assertion would leave just this method, and the test
// would go on without a level.
void LevelFixture::begin(int seed) {
  start();
  const bool isBuilt = stage().StartStage(1, seed);
  for (const auto& line : log.lines()) EXPECT_NE(line.level, engine::LogLevel::Error) << line.text;
  if (!isBuilt) throw std::runtime_error("The level was not built.");
  pass(1);
}

std::string LevelFixture::dump() {
  std::string text;
  describeTree(*rooms().levelRoot(), text);
  return text;
}

}  // namespace game
