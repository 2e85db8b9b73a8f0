/*
 * Checks how a level's route is found, what goes into its rooms and how many random numbers that
 * takes. The first tests call the parts on their own, while those of SeededLevel build a whole
 * level from a fixed seed. Each draw shifts the ones after it, so a changed count turns a known
 * seed into another level.
 */
#include <set>

#include "world/data/level_scene_data.h"
#include "world/level_fixture.h"
#include "world/route/path_generator.h"
#include "world/route/route_contents.h"
#include "world/route/weighted_draw.h"

namespace game {
namespace {

// The digits are the x and y of the rooms. In the fourth case 00 10 has fewer than three rooms,
// which leaves the detour of four. An end outside the grid gives no route.
TEST(PathGenerator, ListsAllRoutesOfAnAllowedLengthInTheOrderOfTheSearch) {
  const struct {
    Cell grid, end, counts;
    const char* routes;
  } cases[] = {
      {{2, 2}, {1, 1}, {3, 3}, "00 10 11 | 00 01 11 | "},
      {{3, 1}, {2, 0}, {2, 2}, "00 10 20 | "},  // one room more than the bound
      {{3, 1}, {2, 0}, {1, 1}, ""},
      {{2, 2}, {1, 0}, {3, 3}, "00 01 11 10 | "},  // never through the end
      {{2, 2}, {0, 0}, {1, 1}, "00 | "},
      {{2, 2}, {2, 0}, {1, 9}, ""},
  };
  for (const auto& one : cases) {
    PathDataSO path;
    path.size = one.grid;
    path.roomsCountRange = one.counts;
    std::string found;
    for (const Route& route : PathGenerator(path).searchPath({0, 0}, one.end)) {
      for (const LogicRoom& room : route) found += fmt::format("{}{} ", room.coordinate.x, room.coordinate.y);
      found += "| ";
      EXPECT_EQ(route.back().id, std::ssize(route));
    }
    EXPECT_EQ(found, one.routes);
  }
}

TEST(Grid2D, AddsItsOffsetToEveryCell) {
  // With the offset (1, 1), x may run from -1 to 1 and y from -1 to 0: (2, 0) becomes (3, 1),
  // outside a width of 3.
  Grid2D<int> grid({3, 2}, {1, 1});
  EXPECT_TRUE(grid.InBounds({-1, -1}) && grid.InBounds({1, 0}));
  EXPECT_FALSE(grid.InBounds({-2, 0}) || grid.InBounds({2, 0}) || grid.InBounds({0, 1}));
  grid[Cell(1, -1)] = 7;
  EXPECT_EQ(grid[Cell(1, -1)], 7);
  EXPECT_EQ(grid[Cell(-1, 0)], 0);
}

TEST(RouteContents, SpecialRoomsAndModificationsApplyOnlyWhereTheyAreNamed) {
  LevelSceneDataSO data;
  // Positions in the data count from 1, those passed to roomTypeAt from 0, so Shop at 3 is index
  // 2. With three rooms that index is the last, and Boss wins over Shop; with one room, Start wins
  // over Boss. Likewise {4, 2} names level 4, index 1.
  data.specialRooms = {{RoomType::Shop, 3}};
  data.allRooms.emplace_back().type = RoomType::Monster;
  data.modifyRoomInfos.emplace_back().modifyRooms = {{4, 2}};
  std::vector<RoomType> types;
  for (int position = 0; position < 5; ++position) types.push_back(roomTypeAt(data, position, 5));
  using enum RoomType;
  EXPECT_THAT(types, testing::ElementsAre(Start, Monster, Shop, Monster, Boss));
  EXPECT_EQ(roomTypeAt(data, 2, 3), Boss);
  EXPECT_EQ(roomTypeAt(data, 0, 1), Start);
  EXPECT_EQ(roomContentsAt(data, 4, 1, Monster), &data.modifyRoomInfos[0].baseInfo);
  EXPECT_EQ(roomContentsAt(data, 5, 1, Monster), &data.allRooms[0]);
}

TEST(WeightedDraw, TakesTheFirstEntryWhoseSumExceedsTheDraw) {
  JVRandom random(3);
  for (int i = 0; i < 1000; ++i) {
    // The sums are 30, 30 and 100. A draw of 30 is exceeded by neither of the first two, so it
    // takes the last entry, and the one of weight 0 can't be drawn.
    const WeightedDraw draw = drawByWeight(std::vector{30, 0, 70}, std::identity(), random);
    ASSERT_EQ(draw.index, draw.drawn < 30 ? 0u : 2u);
  }
  EXPECT_FALSE(drawByWeight(std::vector{0, 0}, std::identity(), random).index);
}

class SeededLevel : public LevelFixture {
 protected:
  static constexpr int seed = 77;
  static constexpr std::string_view roundACorner =
      R"({"size": [2, 2], "startRoomsCoordinates": [[0, 0]], "endRoomsCoordinates": [[1, 1]], "roomsCountRange": [3, 3]})";

  // Takes the level's next number and replays the seed until the same one appears; the draws
  // before it are those the level made. This costs a draw itself, so a second call would count one
  // more. A number that isn't found gives 1000.
  int drawsMade() {
    const auto sample = [](JVRandom& random) { return random.Range(0, 1 << 30); };
    const int next = sample(rooms().utility.levelRandom());
    JVRandom replay(seed);
    int draws = 0;
    while (draws < 1000 && sample(replay) != next) ++draws;
    return draws;
  }
};

TEST_F(SeededLevel, ARoomWithWaypointsTakesThirteenDraws) {
  writeLevel({.route = roundACorner});
  writeLayout("Plain", {.waypoints = R"({"pathFindingNodes": [{"pos": [1, 0, 2], "size": [1, 1]}]})"});
  begin(seed);
  EXPECT_EQ(drawsMade(), 3 + 3 * 13);
  EXPECT_EQ(rooms().GetRoomByID(0)->GetRoomType(), RoomType::Start);
  EXPECT_EQ(rooms().GetRoomByID(1)->GetRoomType(), RoomType::Monster);
  EXPECT_EQ(rooms().GetRoomByID(2)->GetRoomType(), RoomType::Boss);
  ASSERT_EQ(game->waypoints.PathFindUnits().size(), 1u);
  EXPECT_EQ(game->waypoints.PathFindUnits()[0].UnitCenter, engine::Vec3(1, 0, 2));
}

TEST_F(SeededLevel, ARoomWithoutWaypointsTakesTwelve) {
  writeLevel({.route = roundACorner});
  begin(seed);
  EXPECT_EQ(drawsMade(), 3 + 3 * 12);
}

TEST_F(SeededLevel, WeightedAndRandomContentsTakeTheirOwnDraws) {
  writeLevel({.boss = R"("room": "Plain", "weightTriggers": [{"so": "RoomNext"}, {"so": "RoomNext"}],
      "randomTriggers": [{"so": "HallNext", "weight": 100}, {"so": "RoomNext", "weight": 0}],
      "weightInteractableObjInfo": [{"info": {"interID": 2}}, {"info": {"interID": 1}}])"});
  begin(seed);
  // The contents add three draws to 3 + 36 = 39. RoomNext is taken from neither list: its weights
  // are missing in one and 0 in the other.
  EXPECT_EQ(drawsMade(), 3 + 3 * 12 + 1 + 2);
  EXPECT_THAT(rooms().GetRoomByID(2)->roomLogic.triggers(), testing::ElementsAre("HallNext"));
  EXPECT_TRUE(battle().interactables.GetInteractableByResID(chest)) << "without weights, the first is taken";
}

TEST_F(SeededLevel, TheSameSeedBuildsTheSameLevel) {
  writeLevel({.route = roundACorner});
  begin(seed);
  std::set<std::string> levels;
  for (int i = 0; i < 10; ++i) {
    const std::string first = dump();
    levels.insert(first);
    // Against() rebuilds from the seed in force, while ChangeStageAndLevel() leads to a new one.
    // Either needs the frame after it to take effect.
    stage().Against();
    frame();
    ASSERT_EQ(dump(), first);
    stage().ChangeStageAndLevel(0, 1);
    frame();
  }
  EXPECT_GT(levels.size(), 3u);
}

}  // namespace
}  // namespace game
