/*
 * Checks the grid of a NavMap against cells and positions worked out by hand: lines and raycasts,
 * marking rectangles, rebuilding, walk filters, random positions and the exit. A TestRoom builds
 * the grid, stamp() marks cells in it, and the queries then run on the result. Cells are half a
 * unit wide, and a room of 20 by 12 gets a margin of 4 units on each side. In a room centred at
 * the origin, the position {x, z} therefore lies in column (x + 14) * 2 and row (z + 10) * 2, both
 * rounded down.
 */
#include "entities/navigation/nav_map.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/assets/assets.h"
#include "engine/assets/document_asset.h"
#include "engine/core/log.h"
#include "entities/navigation/room_to_logic_map.h"
#include "entities/navigation/test_room.h"
#include "framework/game_config.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

constexpr auto walls = HeightType::HighWall;

// Returns the bounding area of all cells of a height type, and expects that they fill it.
CellArea areaOf(const NavMap& map, HeightType type) {
  // The limits start inverted, so the first matching cell replaces both. If none matches, the
  // count of 0 differs from the computed area and the expectation fails.
  CellArea area{{1000, 1000}, {-1, -1}};
  int count = 0;
  for (int row = 0; row < map.MapSize().row; ++row)
    for (int col = 0; col < map.MapSize().col; ++col) {
      if (map.hType(map.FindNodeByIndex({row, col})) != type) continue;
      area = {{std::min(area.low.row, row), std::min(area.low.col, col)},
              {std::max(area.high.row, row), std::max(area.high.col, col)}};
      ++count;
    }
  // A bounding box alone would hide gaps; only a filled rectangle has as many cells as its sides
  // multiplied.
  EXPECT_EQ(count, (area.high.row - area.low.row + 1) * (area.high.col - area.low.col + 1));
  return area;
}

// The room's cells are the rows 8 to 31 and the columns 8 to 47.
TEST(NavMap, LinesEndAtTheRoomAndMeetItsInnerBorder) {
  TestRoom room({20, 12});
  // The line would go on to column 55, but the margin starts at 48, which leaves the 20 cells from
  // 28 to 47.
  const auto line = room.map.BresenhamLine({20, 28}, {20, 55});
  EXPECT_EQ(line.size(), 20u);
  EXPECT_EQ(line.back(), (RowCell{20, 47}));
  const auto meets = [&](Vec3 from, Vec3 to) { return room.map.rowCellOf(room.map.FindNodeByDirect(from, to)); };
  // The inner border is at column 45 and row 29. A line that runs on past it gives the cell one
  // step beyond.
  EXPECT_EQ(meets({0, 0, 0}, {50, 0, 0}), (RowCell{20, 46}));
  EXPECT_EQ(meets({0, 0, 0}, {0, 0, 50}), (RowCell{30, 28}));
  EXPECT_EQ(meets({0, 0, 0}, {8.6f, 0, 0}), (RowCell{20, 45}));   // the end lies on the border itself
  EXPECT_EQ(meets({-8.9f, 0, 0}, {3, 0, 0}), (RowCell{20, 10}));  // and so does the start
  EXPECT_EQ(room.map.FindNodeByDirect({100, 0, 0}, {0, 0, 0}), NavMap::none);
}

TEST(NavMap, FindsWhatBlocksALine) {
  TestRoom room({20, 12});
  room.stamp({3, 0}, {1, 4});  // the columns 33 and 34
  const Vec3 here{0.1f, 0, 0.1f};
  // Gives the first blocked cell on the way, or {-1, -1}, which can't be a real cell, if nothing
  // blocks it.
  const auto firstOn = [&](Vec3 to) {
    const auto pos = room.map.IsExistNonevalidNos(room.map.FindNodesInLine(here, to), here);
    return pos ? room.cellAt({pos->x, pos->z}) : RowCell{-1, -1};
  };
  EXPECT_EQ(firstOn({9, 0, 0.1f}), (RowCell{20, 33}));
  EXPECT_EQ(firstOn({-9, 0, 0.1f}), (RowCell{-1, -1}));
  EXPECT_EQ(firstOn({99, 0, 0}), room.cellAt({here.x, here.z}));  // there is no such line

  // A direction is a slope in rows and columns, not a jump. With {1, 2}, column 33 is 5 columns
  // away, which makes 2.5 rows, rounded to row 23. With {3, 1} the ray leaves the room before it
  // gets to the wall.
  const struct {
    RowCell direct, found;
  } cases[] = {{{0, 1}, {20, 33}}, {{1, 2}, {23, 33}}, {{3, 1}, {-1, -1}}, {{0, -1}, {-1, -1}}};
  for (const auto& [direct, found] : cases) {
    const int node = room.map.GetRaycastNonevalidNode({20, 28}, direct);
    EXPECT_EQ(node, room.map.FindNodeByIndex(found)) << direct.row << ' ' << direct.col;
  }
}

TEST(NavMap, ComparesCellsAndPositions) {
  const TestRoom room({20, 12});
  EXPECT_TRUE(room.map.IsExtendedAreaNode(room.nodeAt({-11, 0})));
  EXPECT_FALSE(room.map.IsExtendedAreaNode(room.nodeAt({-9, 0})));
  EXPECT_TRUE((RowCell{3, 3}.IsAlmostEqual({4, 2}, 2)));
  EXPECT_FALSE((RowCell{3, 3}.IsAlmostEqual({5, 2}, 2)));
  // The result holds the signs of from minus to along x and z: {3, -2} gives {1, -1}. Height is
  // ignored, and two positions in the same cell, or one outside the grid, give zeros.
  const struct {
    Vec3 from, to;
    glm::ivec2 direct;
  } cases[] = {{{3, 0, -2}, {0, 0, 0}, {1, -1}},
               {{0, 5, 4}, {0, 0, 0}, {0, 1}},
               {{0.1f, 0, 0.1f}, {0.2f, 0, 0.2f}, {0, 0}},
               {{99, 0, 0}, {0, 0, 0}, {0, 0}}};
  for (const auto& [from, to, direct] : cases)
    EXPECT_EQ(room.map.GetCompareToTargetNodeDirect(from, to), direct) << from.x << ' ' << from.z;
}

TEST(NavMap, ARoomBecomesAGridWithAMargin) {
  TestRoom room({20, 12}, {100, 0, 40});
  EXPECT_EQ(room.map.MapSize(), (RowCell{40, 56}));
  EXPECT_EQ(room.config.RadarSearchEnemyRadius, 20);
  // The grid starts at 100 - 14 = 86 and 40 - 10 = 30, so this position is just inside its first
  // cell.
  EXPECT_EQ(room.cellAt({86.1f, 30.1f}), (RowCell{0, 0}));
  EXPECT_EQ(room.map.centerOf(room.map.FindNodeByIndex({39, 55})), Vec3(113.75f, 0, 49.75f));
  // The upper edge, 100 + 14, no longer belongs to the grid.
  EXPECT_EQ(room.map.FindNode({114, 0, 40}), NavMap::none);
  // Converting either number to an int is undefined in C++, so it has to be refused before a cell
  // is computed.
  EXPECT_EQ(room.map.FindNode({NAN, 0, 1e30f}), NavMap::none);

  // From the margin, the nearest free cells are the room's outermost ones: rows 8 to 31, columns 8 to 47.
  const auto nearest = [&](Vec2 position) {
    return room.map.rowCellOf(room.map.FindNodeByAround({position.x, 0, position.y}));
  };
  EXPECT_EQ(nearest({86.1f, 30.1f}), (RowCell{8, 8}));
  EXPECT_EQ(nearest({113.9f, 49.9f}), (RowCell{31, 47}));
}

TEST(NavMap, ARectangleMarksEveryCellThatItCovers) {
  const engine::Quat quarter = engine::rotationFromEuler({0, 90, 0}),
                     eighth = engine::rotationFromEuler({0, 45, 0});
  // A cell counts as soon as it is partly covered, but not if it is only touched. The second case
  // spans x from 0.25 to 0.75 and marks columns 28 and 29; the third ends exactly at 0.5 and marks
  // only 28. An eighth turn marks the same cells as no turn at all.
  const struct {
    Vec2 center, size;
    engine::Quat rot;
    CellArea cells;
  } cases[] = {
      {{0, 0}, {1, 1}, engine::identityRotation, {{19, 27}, {20, 28}}},
      {{0.5f, 0}, {0.5f, 1}, engine::identityRotation, {{19, 28}, {20, 29}}},
      {{0.25f, 0}, {0.5f, 1}, engine::identityRotation, {{19, 28}, {20, 28}}},
      {{0, 0}, {1, 8}, engine::identityRotation, {{12, 27}, {27, 28}}},
      {{4, 0}, {2, 1}, quarter, {{10, 27}, {13, 28}}},  // +x rotates to -z
      {{0, 0}, {2, 1}, eighth, {{19, 26}, {20, 29}}},
      {{-20, 0}, {14, 1}, engine::identityRotation, {{19, 0}, {20, 1}}},  // the rest is outside the grid
  };
  for (const auto& [center, size, rot, cells] : cases) {
    TestRoom room;
    room.ground.ChangeLogicMapNodesInRectByRot(walls, {0, 0}, center, size, rot);
    const auto [low, high] = areaOf(room.map, walls);
    EXPECT_EQ(low, cells.low) << center.x;
    EXPECT_EQ(high, cells.high) << center.x;
  }
}

TEST(NavMap, OnlyTheSameRequestInOneFrameKeepsTheGrid) {
  TestRoom room;
  const NavMapDef def{.size = {28, 20}};
  // Marks the wall again after looking, so that the next check starts with a blocked middle
  // whether or not the grid was rebuilt.
  const auto isWallKept = [&] {
    const bool isKept = !room.map.IsCanWalk(room.map.FindNode({0, 0, 0}));
    room.stamp({0, 0}, {1, 1});
    return isKept;
  };
  room.stamp({0, 0}, {1, 1});
  const std::uint32_t generation = room.map.generation();
  // Equals the request that the room's constructor made in this frame: 20 by 12 plus 8 each way.
  room.ground.InitLogicMapNodes(def, {0, 0}, room.size);
  EXPECT_TRUE(isWallKept());
  EXPECT_EQ(room.map.generation(), generation);

  room.ground.InitLogicMapNodes({.size = def.size, .type = MapRenderType::HallWays}, {0, 0}, room.size);
  EXPECT_FALSE(isWallKept());
  room.frame();  // game time may be stopped
  room.ground.InitLogicMapNodes({.size = def.size, .type = MapRenderType::HallWays}, {0, 0}, room.size);
  EXPECT_FALSE(isWallKept());
  EXPECT_EQ(room.map.generation(), generation + 2);
}

TEST(NavMap, FiltersDecideWhichCellsAreWalkable) {
  engine::Assets assets(CONTENT_FOLDER);
  // Must exist before Init, or warnings logged while loading would be missed.
  engine::LogRecorder log(engine::LogLevel::Warning);
  NavMap map;
  map.Init(assets);
  map.CreateMap({.size = {20, 12}}, 1);
  EXPECT_FALSE(log.contains("MapConfigSO"));

  using enum DisplaceType;
  const int node = map.FindNode({0, 0, 0});
  // Changes the type of one and the same cell before each question, so the answers differ only by
  // the arguments.
  const auto canWalk = [&](HeightType type, DisplayFilter filter, DisplaceType displace) {
    map.setType(node, type);
    return map.IsCanWalk(node, filter, displace);
  };
  EXPECT_TRUE(canWalk(HeightType::Normal, DisplayFilter::NormalWalkFilter, DigestVector));
  EXPECT_FALSE(canWalk(walls, DisplayFilter::NormalWalkFilter, DigestVector));
  EXPECT_TRUE(canWalk(walls, DisplayFilter::NormalWalkFilter, IgnoreObstacle));
  EXPECT_TRUE(canWalk(walls, DisplayFilter::FlyFilter, DigestVector));
  // Unlike a high wall, these types stop even someone who flies and ignores obstacles.
  for (const HeightType type : {HeightType::Edge, HeightType::Cliff})
    EXPECT_FALSE(canWalk(type, DisplayFilter::FlyFilter, IgnoreObstacle));
  // Callers may thus pass on the result of FindNode without checking it first.
  EXPECT_FALSE(map.IsCanWalk(NavMap::none));
}

TEST(NavMap, ALineIsTestedOnlyInsideTheRoom) {
  TestRoom room;
  room.stamp({0, 0}, {1, 8});
  room.stamp({13, 0}, {1, 20});  // in the margin
  const auto isFree = [&](Vec2 from, Vec2 to) {
    return room.map.IsTwoPointWithoutObstacle(Vec3{from.x, 0, from.y}, Vec3{to.x, 0, to.y});
  };
  EXPECT_FALSE(isFree({-5, 0}, {5, 0}));
  // The wall ends at z = 4, so this line passes beside it, while the one to {5, 5} crosses x = 0
  // at z = 2.5 and hits it.
  EXPECT_TRUE(isFree({-5, 4.5f}, {5, 4.5f}));
  EXPECT_FALSE(isFree({-5, 0}, {5, 5}));
  EXPECT_TRUE(isFree({5, 0}, {13.9f, 0}));
  EXPECT_TRUE(isFree({5, 0}, {1e20f, 0}));
  EXPECT_FALSE(isFree({0, 0}, {5, 0}));  // starts inside the wall
}

// --- position queries ---

TEST(NavMap, RandomPositionsStayWithinTheirLimits) {
  TestRoom room;
  room.stamp({3, 0}, {2, 12});
  // The centre of a free cell to the right of the wall, which covers x from 2 to 4 and lies within
  // reach of the larger square.
  const Vec3 middle{5.25f, 0, 0.25f};
  for (int i = 0; i < 200; ++i) {
    const Vec3 offset = room.map.RandomValidPosInRect(middle, 2, 8) - middle;
    // The limits 2 and 8 are side lengths of squares, so the larger of both offsets counts, and it
    // is compared with half of them, with a cell's width of tolerance outwards.
    const float distance = std::max(std::abs(offset.x), std::abs(offset.z));
    EXPECT_GT(distance, 1);
    EXPECT_LT(distance, 4.5f);
    EXPECT_TRUE(room.map.IsCanWalk(room.map.FindNode(middle + offset)));

    const int node = room.map.FindTargetNodeByRandom(
        {.center = middle, .forward = {0, 0, 1}, .minRadius = 1, .maxRadius = 1, .angle = 90});
    const Vec3 way = room.map.centerOf(node) - middle;
    // An angle of 90 means 45 degrees to either side of forward.
    EXPECT_LE(std::abs(engine::signedAngleAboutUp({0, 0, 1}, way)), 45);
    EXPECT_GE(way.z, 1);
    EXPECT_LE(glm::length(way), 1.5f);
  }
  // Covers the whole grid with its margin, so no valid cell is left and the given centre comes
  // back.
  room.stamp({0, 0}, {28, 20});
  EXPECT_EQ(room.map.RandomValidPosInRect(middle, 2, 8), middle);
  EXPECT_EQ(room.map.FindTargetNodeByRandom({.center = {50, 0, 0}, .maxRadius = 3}), NavMap::none);
}

TEST(NavMap, StepsAsideAlongTheGrid) {
  TestRoom room;
  room.stamp({0, 0}, {2, 2});
  const auto aside = [&](Vec3 pos) { return room.map.FindValidDirectPos(pos, {1, -1}); };
  EXPECT_EQ(aside({-4.9f, 0, 0.1f}), Vec3(-4.75f, 0, 0.25f));
  // The steps go one column right and one row up at a time: from {20, 28} over the blocked {19,
  // 29} to {18, 30}, whose centre is returned.
  EXPECT_EQ(aside({0.1f, 0, 0.1f}), Vec3(1.25f, 0, -0.75f));
  EXPECT_EQ(aside({13.9f, 0, 0}), Vec3(0, 0, 0));  // leaves the grid
  const engine::LogRecorder log;
  EXPECT_EQ(aside({50, 0, 0}), Vec3(0, 0, 0));
  EXPECT_TRUE(log.contains("curNode is null, curNodePos = [(50, 0,0)]"));
}

TEST(NavMap, ARaycastStopsAtTheRoomsBorder) {
  TestRoom room;  // the border: rows 10 and 29, columns 10 and 45
  // Each axis is limited on its own. The diagonal way reaches row 10 at column 38 already, but
  // still ends in the corner at column 45.
  const struct {
    Vec3 from, way;
    RowCell cell;
    bool isBorder;
  } cases[] = {
      {{0.1f, 0, 0.1f}, {2, 0, 1}, {22, 32}, false},
      {{0.1f, 0, 0.1f}, {30, 0, 0}, {20, 45}, true},
      {{0.1f, 0, 0.1f}, {30, 0, -30}, {10, 45}, true},
      {{8.6f, 0, 0.1f}, {5, 0, 3}, {20, 45}, true},    // on the border it can't move outwards
      {{8.6f, 0, 0.1f}, {-5, 0, 0}, {20, 35}, false},  // but it can move inwards
  };
  for (const auto& [from, way, cell, isBorder] : cases) {
    const NavMap::Raycast end = room.map.GetRaycastValidPos(from, way);
    EXPECT_EQ(room.cellAt({end.pos.x, end.pos.z}), cell) << from.x << ' ' << way.x;
    EXPECT_EQ(end.isBorder, isBorder) << from.x << ' ' << way.x;
  }
  EXPECT_EQ(room.map.GetRaycastValidPos({50, 0, 0}, {1, 0, 0}).pos, Vec3(50, 0, 0));
}

TEST(NavMap, TheExitLiesOnTheSideOfTheNextRoom) {
  TestRoom room;
  EXPECT_EQ(room.map.ExportPosition(), Vec3(0, 0, 0));  // there is no next room
  room.build({.exportDirect = {1, 0}});
  // The exit is half a unit before the grid's edge at x = 14. Once the stamp blocks x from 10 on,
  // it moves to 9.5.
  EXPECT_EQ(room.map.ExportPosition(), Vec3(13.5f, 0, 0));
  room.stamp({12, 0}, {4, 4}, HeightType::Edge);
  EXPECT_EQ(room.map.ExportPosition(), Vec3(9.5f, 0, 0));
  room.stamp({0, 0}, {28, 4}, HeightType::Edge);  // blocks the whole width
  EXPECT_EQ(room.map.ExportPosition(), Vec3(0, 0, 0));
  // Without a current room, a direction alone gives no exit.
  room.map.setCurRoom({});
  room.build({.exportDirect = {0, -1}});
  EXPECT_EQ(room.map.ExportPosition(), Vec3(0, 0, 0));
}

}  // namespace
}  // namespace game
