/*
 * Builds a room with a row of walls, a gap and a few objects, moves or resizes one piece at a time
 * and compares the result of checkPositions with the single fault expected. faultsWith() writes
 * the content from a Flaw, reads it back through a new engine and runs the check without playing
 * the level. Walls and decorations have an empty first plan, so their faults name index 1, while
 * the monsters fill both of their plans.
 */
#include "world/stage/position_check.h"

#include "app/types.h"
#include "framework/tables/tables.h"
#include "world/level_fixture.h"
#include "world/rooms/room_utility.h"

namespace game {
namespace {

// Walls and a decoration cross the room from west to east. A gap of two units is left in the row, at x = 2.
//
//   north      # # # . o      z = 3
//              . . m . .      a monster, and another one in the second plan
//   south      c . m . c      a chest of the level, and one that a trigger creates by chance
class Positions : public LevelFixture {
 protected:
  // The defaults describe the sound room, and a case changes one of them. The strings go into the
  // JSON as they stand, hence their three forms: [x, y, z], [x, z] and bare action arguments.
  struct Flaw {
    std::string_view fault;
    std::string_view wall = "[0, 0, 3]", decoration = "[4, 0, 3]";  // the places of one of each
    std::string_view chest = "[-4, -5]", created = "4, -5";
    float radius = 1;  // of the monsters
  };

  std::vector<std::string> faultsWith(const Flaw& flaw) {
    const std::string actors =
        fmt::format(R"([{{"id": 1, "actorType": "Hero"}}, {{"id": 7, "radius": {}}}])", flaw.radius);
    // Walls 2 wide at -4, -2 and 0 reach from -5 to 1, the decoration at 4 from 3 to 5, which
    // leaves 1 to 3 open. Edges that touch, as at x = -3, are no overlap.
    const std::string walls = fmt::format(R"({{}}, {{"walls": [
        {{"hType": "B_2x2", "pos": [-4, 0, 3]}}, {{"hType": "B_2x2", "pos": [-2, 0, 3]}},
        {{"hType": "B_2x2", "pos": {}}}]}})",
                                          flaw.wall);
    const std::string decorations =
        fmt::format(R"({{}}, {{"decorations": [{{"fType": "A_2x2", "pos": {}}}]}})", flaw.decoration);
    constexpr std::string_view monsters = R"(
        {"mInfos": [{"monsters": [{"mType": "MonsterType1", "pos": [0, -1]}]}]},
        {"mInfos": [{"monsters": [{"mType": "MonsterType1", "pos": [0, -5]}]}]})";
    const std::string level = fmt::format(R"("room": "Fight", "randomTriggers": [{{"so": "Chance", "weight": 5}}],
        "usualInteractableObjInfo": [{{"interID": {}, "pos": {}}}])",
                                          chest, flaw.chest);
    // The drop lies in the wall at [-4, 3] and adds no fault, unlike a chest that overlaps it.
    const std::string chestAndDrop =
        fmt::format(R"(["CreateObj", "InteractiveObj", {}, {}], ["CreateObj", "InteractiveObj", {}, -4, 3])",
                    chest, flaw.created, drop);

    content.write("ResActor", actors);
    writeLayout("Fight", {"[10, 14]", decorations, walls, monsters});
    writeTrigger("Chance", heroEnters("Start"), chestAndDrop);
    writeLevel({.middle = level});
    engine::Engine engine({.content = content.folder()});
    addGameTypes(engine.types);
    for (const char* bundle : {"design", "common"}) engine.assets.open(bundle);
    TriggerAssets triggers;
    triggers.read(engine.assets);
    return checkPositions({engine.assets, engine.templates}, triggers, readTables(engine.assets).tables);
  }
};

TEST_F(Positions, ASoundRoomHasNoFaultsAndADropMayLieInAWall) { EXPECT_THAT(faultsWith({}), testing::IsEmpty()); }

TEST_F(Positions, FindsWhatStandsInAWallAndWaysThatAreShut) {
  // A monster of radius 1 needs 2 units and just fits the gap; radius 1.25 needs 2.5 and doesn't.
  // The wall at [1, -4] covers z from -5 to -3, so it hits the monster at -5 but not the one at
  // -1, which reaches down to -2.
  const Flaw flaws[] = {
      {.fault = "MonsterType1 at [0, -5] of monsterRefreshPoints[1].mInfos[0] overlaps B_2x2 at [1, -4] of "
                "highWalls[1]",
       .wall = "[1, 0, -4]"},
      {.fault = "MonsterType1 at [0, -1] of monsterRefreshPoints[0].mInfos[0] overlaps A_2x2 at [0, 0] of "
                "floorDecorations[1]",
       .decoration = "[0, 0, 0]"},
      {.fault = "B_2x2 at [-4, 3] of highWalls[1] overlaps A_2x2 at [-4, 2] of floorDecorations[1]",
       .decoration = "[-4, 0, 2]"},
      {.fault = "B_2x2 at [-2, 3] of highWalls[1] overlaps B_2x2 at [-1, 3] of highWalls[1]",
       .wall = "[-1, 0, 3]"},
      {.fault = "interactable 2 at [-4, 2] of Test overlaps B_2x2 at [-4, 3] of highWalls[1]", .chest = "[-4, 2]"},
      {.fault = "interactable 2 at [-4, 2] of Chance overlaps B_2x2 at [-4, 3] of highWalls[1]",
       .created = "-4, 2"},
      {.fault = "highWalls[1] and floorDecorations[1] leave no way 2.5 wide to the east door", .radius = 1.25f},
      {.fault = "highWalls[1] and floorDecorations[1] leave no way 1 wide to the east door", .created = "2, 3"},
  };
  // The list must hold this one fault and no other, so a case may not cause a second by accident.
  for (const Flaw& flaw : flaws)
    EXPECT_THAT(faultsWith(flaw),
                testing::ElementsAre(fmt::format("SO/MapSOs/RoomSOs/Fight.json: {}", flaw.fault)));
}

}  // namespace
}  // namespace game
