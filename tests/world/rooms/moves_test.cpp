/*
 * Moves the hero through built levels and checks what each move leaves behind: the current room or
 * hallway, the navigation map, doors, trigger areas, run state and save. A test rewrites content
 * first, calls begin(), then walks the hero into trigger areas or calls the rooms directly. A
 * hallway is a stop of its own, so going from one room to the next takes two moves. Other tests
 * check where pieces are placed by comparing lines of dump(), or try out inner doors and touches
 * of a door.
 */
#include <map>
#include <set>
#include <utility>

#include "actors/ai/player_ai.h"
#include "engine/core/log.h"
#include "entities/navigation/room_to_logic_map.h"
#include "framework/input/base_input.h"
#include "framework/input/input_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "world/data/room_style.h"
#include "world/doors/door.h"
#include "world/doors/door_controller.h"
#include "world/level_fixture.h"
#include "world/rooms/piece_placer.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;
using testing::HasSubstr;

class Moves : public LevelFixture {
 protected:
  bool autoBattleIs(PlayerAIState state) { return hero().PlayerAI->IsInState(state); }
  // The close clip of the door templates switches Leaf on and the open clip switches it off, so
  // its state shows which one took effect.
  static bool looksShut(const PlacedDoor* door) { return door->object()->child("Leaf")->active(); }
  const TriggerArea& area(std::string_view name) { return *battle().triggerAreas.findArea(name); }
};

TEST_F(Moves, TriggersLeadTheHeroFromRoomToRoomAndDoorsCloseBehind) {
  begin();
  EXPECT_EQ(hero().position(), Vec3(-2, 0, 1));
  // The room ends at x 10 and the passage is 6 wide. So 10.2 is free at z 0 but blocked by the
  // frame at z 3.2, and the sides without a door are blocked too.
  EXPECT_TRUE(isFree({10.2f, 0}));
  EXPECT_FALSE(isFree({10.2f, 3.2f}) || isFree({0, 10.2f}) || isFree({-10.2f, 0}));

  // A value the save can be known by: reading 42 back below shows that the move into the hallway
  // wrote it.
  game->player.QuickSave.Level = 42;
  walkTo({13.5f, 0});
  ASSERT_TRUE(rooms().GetCurHallways());
  EXPECT_EQ(rooms().GetCurRoomType(), RoomType::None);
  EXPECT_FALSE(game->player.run.isInRoom);
  EXPECT_EQ(game->navMap.WorldCoordMapCenter(), Vec3(22, 0, 0));
  EXPECT_EQ(game->navMap.MapSize(), (RowCell{12, 48}));
  EXPECT_EQ(game->sandbox.services.saves.LoadFromJson<PlayerSave>()->QSLevel, 42);
  EXPECT_FALSE(isFree({10.2f, 0}));
  EXPECT_TRUE(isFree({32, 0})) << "the door is marked where it stands";
  EXPECT_TRUE(looksShut(body(0).GetExit()));
  EXPECT_TRUE(autoBattleIs(PlayerAIState::OutRoom));
  EXPECT_EQ(hero().data.TargetPos, Vec3(33.5f, 0, 0));
  EXPECT_EQ(area("HallWay_Start").pos, Vec2(13, 0));
  // The file says 6 x 3. The sides are swapped because this hallway runs along x.
  EXPECT_EQ(area("HallWay_Out").size, Vec2(3, 6));

  // The hallway's way out is 3 deep around x 33.5, from 32 to 35, so x 33 lies in it.
  walkTo({33, 0});
  ASSERT_EQ(rooms().getCurRoom(), rooms().GetRoomByID(1));
  EXPECT_EQ(area("Start").pos, Vec2(33, 0));
  EXPECT_EQ(area("Corridor").pos, Vec2(53.5f, 0));
  EXPECT_FALSE(isFree({30, 0}));
  EXPECT_TRUE(isFree({50, 0}));
  EXPECT_TRUE(looksShut(body(1).GetEntrance()) && !looksShut(body(1).GetExit()));
  EXPECT_TRUE(autoBattleIs(PlayerAIState::OutRoom));
  EXPECT_FALSE(game->player.run.isInBossRoom);

  walkTo({53.5f, 0});
  walkTo({73, 0});
  EXPECT_FALSE(isFree({70, 0}));
  EXPECT_TRUE(autoBattleIs(PlayerAIState::InRoom));
  const RunState& run = game->player.run;
  EXPECT_TRUE(run.isInRoom && run.isInBossRoom && run.room == 2 && run.rooms == 3);
  EXPECT_EQ(log.count(engine::LogLevel::Error), 0);
}

TEST_F(Moves, AutoBattleWalksARouteThatTurnsInEveryDirection) {
  writeTrigger("WayOn", R"(["TriggerCountDown", "WayOn", 1000])", R"(["OperateDoor", "Out", true])");
  constexpr std::string_view passage = R"("room": "Plain", "usualTriggers": ["RoomNext", "WayOn"])";
  content.write("ResLevelAttribute", R"([{"actorId": 2, "level": 1, "hp": 100, "movespeed": 12}])");
  // From the middle of a 3 x 3 grid, the only routes through all cells are spirals and zigzags.
  writeLevel({.route = R"({"size": [3, 3], "startRoomsCoordinates": [[1, 1]], "endRoomsCoordinates": [[0, 0]],
                           "roomsCountRange": [9, 9]})",
              .start = passage,
              .middle = passage});
  begin();
  game->player.Config.AutoBattleEnabled = true;
  // From the middle cell, a route through all nine has to step to both sides on both axes.
  // Whichever route the seed picks, it shows four directions.
  std::set<std::pair<int, int>> directions;
  // The limit of 3600 frames ends the test if the hero gets stuck.
  for (int i = 0; i < 60 * 60 && !game->player.run.isInBossRoom; ++i) {
    frame();
    if (const HallWaysRender* hallway = rooms().GetCurHallways())
      directions.emplace(hallway->dir().x, hallway->dir().y);
  }
  EXPECT_TRUE(game->player.run.isInBossRoom) << "stuck in room " << game->player.run.room;
  EXPECT_EQ(directions.size(), 4u);
}

TEST_F(Moves, GoingBackLeavesTheDoorOpenAndTheEndsOfTheRouteRefuse) {
  begin();
  // There is nothing before the first room, so this is refused with the first of the errors
  // counted below.
  rooms().SetLast();
  EXPECT_EQ(rooms().getCurRoom(), rooms().GetRoomByID(0));
  enterSecondRoom();
  rooms().SetLast();
  EXPECT_TRUE(isFree({30, 0}));
  rooms().SetLast();
  EXPECT_EQ(rooms().getCurRoom(), rooms().GetRoomByID(0));
  EXPECT_TRUE(isFree({10, 0}) && !looksShut(body(0).GetExit()));
  // Just RoomNext of the first room is left: the triggers of the places he came through are gone.
  EXPECT_EQ(battle().triggers.triggerCount(), 1u);

  // Four moves reach the last room by way of two hallways. The fifth is refused and logs the
  // second error.
  for (int i = 0; i < 5; ++i) rooms().SetNext();
  EXPECT_EQ(rooms().getCurRoom(), rooms().GetRoomByID(2));
  EXPECT_EQ(log.count(engine::LogLevel::Error), 2);

  // The route runs along x, so both steps to (0, 1) are refused, once in the room and once in the
  // hallway. The two steps to (-1, 0) lead through the hallway to room 1.
  for (const Cell dir : {Cell(0, 1), Cell(-1, 0), Cell(0, 1), Cell(-1, 0)}) rooms().setNext(dir);
  EXPECT_EQ(rooms().getCurRoom(), rooms().GetRoomByID(1));
  EXPECT_EQ(log.count(engine::LogLevel::Error), 4);
}

TEST_F(Moves, TheHeroCanGoBackAndOnAgainAndIsPaidOnce) {
  writeWaysBack();
  content.write("ResSkillEffect", R"([{"id": 1, "type": "NoiseShake"}])");
  // Replaces the fixture's chest with one that has a success effect, so that opening it can be
  // counted.
  content.write("ResInteractable", R"([{"id": 2, "template": "Chest", "templateBundle": "common", "lifetime": -1,
      "interactableObjType": "Static", "interactType": "Touch", "successEffectIDs": [1], "deathRemainTime": -1}])");
  const std::string withChest =
      fmt::format(R"({}, "usualInteractableObjInfo": [{{"interID": 2, "rpType": "Center", "pos": [4, 2.5]}}])",
                  roomWithWayBack);
  writeLevel({.hallway = hallwayWithWayBack, .start = withChest, .middle = withChest});
  AxesInput stick(InputID::MoveStick0);
  begin();
  stick.EnableInput();
  int paid = 0;
  // Counts the calls in place of the real effect.
  replaceEffect(ResEffectType::NoiseShake).event = [&paid](const EffectCall&) { ++paid; };
  // Holds the stick towards x until the hero has reached or passed it, for 600 frames at most, and
  // tells whether he is in a room then. Multiplying by way makes one test serve both directions:
  // from 20 to 0, (0 - 20) * -1 is 20, which is still to go.
  const auto steerTo = [&](float x) {
    const float way = x > hero().position().x ? 1 : -1;
    stick.v = {way, 0};
    for (int i = 0; i < 600 && (x - hero().position().x) * way > 0; ++i) frame();
    stick.v = {0, 0};
    return game->player.run.isInRoom;
  };
  // Together with the second in begin(), this outlasts the countdown of 1000 that opens the door
  // and enables the way on.
  pass(1);
  EXPECT_FALSE(steerTo(20));  // the first hallway
  EXPECT_TRUE(steerTo(0));
  EXPECT_FALSE(steerTo(20));
  // The second room's chest stands at x 44, so walking to 45 takes the hero past it.
  EXPECT_TRUE(steerTo(45));
  EXPECT_FALSE(steerTo(20));
  // One for each of the two chests, though he came past the first one again on his way back.
  EXPECT_EQ(paid, 2);
  game->player.Config.AutoBattleEnabled = true;
  pass(25);
  EXPECT_TRUE(game->player.run.isInBossRoom) << "stuck at " << hero().position().x;
  EXPECT_EQ(paid, 2);
}

TEST_F(Moves, AHallwayFillsTheGapBetweenRoomsOfDifferentSizes) {
  writeLayout("Large", {.size = "[24, 24]"});
  writeLevel({.middle = R"("room": "Large")"});
  begin();
  rooms().SetNext();
  // The rooms end at 10 and at 40 - 12 = 28, and the hallway's middle is halfway between.
  EXPECT_EQ(rooms().GetCurHallways()->selfPos(), Vec3(19, 0, 0));
  EXPECT_EQ(game->navMap.WorldCoordMapCenter(), Vec3(21, 0, 0));
  EXPECT_EQ(game->navMap.MapSize(), (RowCell{12, 40}));
  std::string pieces;
  // The first piece, 4 long, sits half its length past the room at 10 + 2 = 12. The match runs on
  // into the next hallway, which starts at 52 + 2 = 54, so a fifth piece here would break it.
  for (const int x : {12, 16, 20, 24})
    pieces += fmt::format("Hallway {0} 0 270\nRail {0} 3 180\nRail {0} -3 0\n", x);
  EXPECT_THAT(dump(), HasSubstr(pieces + "Hallway 54 "));
}

TEST_F(Moves, ARoomOfAnOddSizeHasItsPiecesAndFootprintsInPlace) {
  writeLayout("Odd", {.size = "[15, 9]",
                      .decorations = R"({"decorations": [{"fType": "A_2x2", "pos": [3, 0, 2]}]})",
                      .highWalls = R"({"walls": [{"hType": "B_2x2", "pos": [-5, 0, -2]}]})"});
  writeLevel({.route = R"({"size": [1, 2], "startRoomsCoordinates": [[0, 1]], "endRoomsCoordinates": [[0, 0]],
                           "roomsCountRange": [2, 2]})",
              .start = R"("room": "Odd")"});
  begin();
  // The position counts from the room's middle at (0, 40), so the Rubble stands at (1, 39). The id
  // 99 has no entry in RoomObjsSO.
  rooms().CreateObjInRoom(1, {1, -1});
  rooms().CreateObjInRoom(99, {1, -1});
  // Walls and doors stand at the exact half sizes, 7.5 and 4.5, while corners stand at the whole
  // numbers 7 and 4.
  EXPECT_THAT(dump(),
              HasSubstr(" 0 40 0\nB -7 44 90\nC 7 36 270\nA 7 44 180\nA -7 36 0\nPot 3 42 0\nPillar -5 38 0\n"
                        "WallE 7.5 40 270\nWallD 0 44.5 180\nWallD -7.5 40 90\n"
                        "OutDoor 0 35.5 0\nLeaf 0 35.5 0\nRubble 1 39 0\n"));
  const NavMap& map = game->navMap;
  // The Pot covers 2 x 1 around (3, 42), so it ends at z 42.5, between these two points.
  EXPECT_EQ(map.hType(map.FindNode({3.9f, 0, 42.4f})), HeightType::ShortWall);
  EXPECT_EQ(map.hType(map.FindNode({3.9f, 0, 42.6f})), HeightType::Normal);
  EXPECT_EQ(map.hType(map.FindNode({-5, 0, 38})), HeightType::HighWall);
  EXPECT_EQ(map.hType(map.FindNode({7.6f, 0, 40})), HeightType::Edge);
  EXPECT_EQ(area("Corridor").pos, Vec2(0, 32));
  // This route runs along z, so the area keeps its 6 x 3 as written.
  EXPECT_EQ(area("Corridor").size, Vec2(6, 3));
}

TEST_F(Moves, PiecesPlacedByRecordsAreTurnedTheirWay) {
  begin();
  const PiecePlacer placer(rooms().utility, *rooms().levelRoot(), {5, 4});
  // For a size of 5 x 4 the corners stand at 2 on both axes, as half of 5 is cut to 2.
  placer.createCorner("A");
  using enum DoorInRoomDirection;
  const DoorInRoomInfo doors[] = {{{1, 0, 2}, Left}, {{3, 0, 4}, Right}, {{5, 0, 6}, Down}, {{7, 0, 8}, Up}};
  placer.CreateDoorsInRoom(doors, "Pot");
  EXPECT_THAT(dump(), testing::EndsWith("A -2 -2 0\nA -2 2 90\nA 2 2 180\nA 2 -2 270\n"
                                        "Pot 1 2 270\nPot 3 4 90\nPot 5 6 180\nPot 7 8 0\n"));
}

TEST_F(Moves, AStyleHasOneEntryForEachSize) {
  const engine::LogRecorder faults;
  const std::vector<SizeForStyle> list = {{.size = {4, 6}}, {.size = {6, 4}}, {.size = {4, 6}}};
  std::map<std::pair<int, int>, const SizeForStyle*> styles;
  getCurStyleSOByStyle(styles, list);
  EXPECT_EQ(styles.size(), 2u);
  // The first entry of a size stays and the repeat is logged. The map points into the list, so the
  // list has to outlive it.
  EXPECT_EQ(styles.at({4, 6}), &list[0]);
  EXPECT_TRUE(faults.contains("4 x 6 twice"));
}

TEST_F(Moves, MonstersPassAnInnerDoorOnlyWhileItIsOpen) {
  // Both floor templates get the door, so it is there whichever one the room is built with.
  for (const char* floor : {"Floor", "Tiles"})
    writeTemplate(floor, R"("components": [{"type": "FloorElement", "allDoorsInRoom": ["Gate"]}],
        "children": [{"include": "DoorD", "name": "Gate", "position": [2, 0, 0], "euler": [0, -90, 0]}])");
  begin();
  // Sends an agent along x through the door at x 2. At a speed of 4, 120 steps of 1/60 take it 8
  // far, well past 6 if nothing stops it. It is removed again, so the next try starts from the
  // same state.
  const auto crosses = [&] {
    Simulator& simulator = battle().simulator;
    const AgentId agent = simulator.addAgent({0, -1}, 0.5f, 4);
    simulator.setAgentPrefVelocity(agent, {4, 0});
    for (int i = 0; i < 120; ++i) simulator.doStep(1.0f / 60);
    const float x = simulator.getAgentPosition(agent).x;
    simulator.delAgent(agent);
    return x > 6;
  };
  // Compared after three rounds of closing and opening, to show that no obstacles pile up.
  const std::size_t obstacles = game->manager.RoomToLogicMap->obstacles().all().size();
  for (int i = 0; i < 3; ++i) {
    EXPECT_TRUE(isFree({2, 0}) && crosses());
    rooms().CloseDoorInRoomByIndex(0);
    EXPECT_FALSE(isFree({2, 0}) || crosses());
    rooms().OpenDoorInRoomByIndex(0);
  }
  EXPECT_EQ(game->manager.RoomToLogicMap->obstacles().all().size(), obstacles);

  // The index counts from 0 but the message counts from 1, so index 1 appears as 2 against a
  // single door.
  rooms().CloseDoorInRoomByIndex(1);
  EXPECT_TRUE(log.contains("控制的门的索引[2]超出了范围[1]"));
}

TEST_F(Moves, ADoorLogsTheSideOfATouchAtMostOncePerSecond) {
  begin();
  pass(0.1);
  walkTo({10, 2.5f});
  EXPECT_TRUE(log.contains("撞上门了 !!!!!!!! direct = [(10, 2.5)]"));
  Door& door = body(0).GetExit()->object()->get<DoorController>()->door();
  // The longer axis decides the side: (1, -2) gives (0, -1). On a tie, (2, 2) goes to (0, 1) and
  // (-2, -2) to (-1, 0).
  const std::pair<Vec2, const char*> sides[] = {
      {{2, 2}, "(0, 1)"}, {{-2, -2}, "(-1, 0)"}, {{1, -2}, "(0, -1)"}, {{3, 0}, "(1, 0)"}};
  for (const auto& [offset, side] : sides) {
    const engine::LogRecorder touches;
    // Less than a second has passed since the last logged touch, so this one is silent. The touch
    // after the wait is logged and starts the quiet second for the next round.
    door.ChangeToNextMap(offset);
    EXPECT_TRUE(touches.lines().empty());
    pass(1.1);
    door.ChangeToNextMap(offset);
    EXPECT_TRUE(touches.contains(fmt::format("directInt = [{}]", side))) << side;
  }
}

}  // namespace
}  // namespace game
