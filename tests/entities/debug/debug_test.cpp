/*
 * Checks the debug drawing by looking at its results: the list of live circles and the lines that
 * reach the draw list. Lines are counted by colour, which tells the outline of a shape from its
 * direction mark. Circles age with the game's timer, so stopping it must keep them alive.
 */
#include <gtest/gtest.h>

#include "engine/engine.h"
#include "engine/world/gizmos.h"
#include "engine/world/render_queue.h"
#include "entities/colliders/collider_struct.h"
#include "entities/debug/gizmos_extend.h"
#include "entities/debug/jv_debugger.h"
#include "entities/debug/jv_gizmos.h"
#include "framework/timer.h"
#include "support/test_game.h"

namespace game {
namespace {

struct DebugTest : testing::Test {
  // How often each colour was drawn, in lines. A line has four corners.
  int lines(const ColliderStruct& shape, bool isDrawDirect, engine::Color color,
            void (*draw)(engine::Gizmos&, const ColliderStruct&, engine::Color, bool)) {
    engine::View view;
    // The view hangs 20 above the ground and looks down, so shapes near the origin are in sight.
    view.position = {0, 20, 0};
    view.rotation = engine::rotationFromEuler({90, 0, 0});
    engine::RenderQueue queue;
    queue.begin(view);
    engine::Gizmos gizmos(queue, game.engine.fonts);
    draw(gizmos, shape, shapeColor, isDrawDirect);
    engine::DrawList list;
    list.clear({});
    queue.finish(list);
    int corners = 0;
    // The comparison adds 1 for a vertex of the wanted colour and 0 otherwise.
    for (const engine::Vertex& vertex : list.vertices()) corners += vertex.color == engine::packColor(color);
    return corners / 4;
  }
  static constexpr engine::Color shapeColor{1, 0, 0.5f, 1};
  TestGame game;
};

TEST_F(DebugTest, ACircleLivesForTwoSecondsOfGameTime) {
  // A reference to the live list, so later checks see circles come and go.
  const auto& circles = game.engine.scene.find("Entry")->get<JVGizmos>()->circles();
  JVDebugger::Instance().AddGizmosCycleStruct({1, 5, 2}, 3);
  JVDebugger::Instance().AddGizmosCycleStruct({2, 5, 2}, 3);
  // The height of 5 is dropped, and x and z become the centre.
  EXPECT_EQ(circles.front().ColliderStruct.center, engine::Vec2(1, 2));
  // Just short of two seconds. The second that passes while time is stopped does not count, and
  // the last 0.1 brings the age to 2.05.
  game.pass(1.95);
  EXPECT_EQ(circles.size(), 2u);
  game.timer.TimeStop("test");
  game.pass(1);
  EXPECT_EQ(circles.size(), 2u);
  game.timer.TimeFlows("test");
  game.pass(0.1);
  EXPECT_TRUE(circles.empty());
}

// Each line is drawn twice, except the chords of a circle.
TEST_F(DebugTest, ShapesAreOutlinedWithTheirDirection) {
  ColliderStruct triangle;
  for (const engine::Vec2 corner : {engine::Vec2(0, 2), {2, 0}, {-2, 0}})
    triangle.corners[triangle.cornerCount++] = corner;
  triangle.direct = {0, 3};
  triangle.rangeAngle = 90;
  EXPECT_EQ(lines(triangle, false, GizmosExtend::directionColor, GizmosExtend::DrawRect), 0);
  // The direction mark consists of three lines.
  EXPECT_EQ(lines(triangle, true, GizmosExtend::directionColor, GizmosExtend::DrawRect), 2 * 3);
  EXPECT_EQ(lines(triangle, true, shapeColor, GizmosExtend::DrawArc), 2 * 3);
  // A shape without corners draws no direction even when asked to.
  EXPECT_EQ(lines({}, true, GizmosExtend::directionColor, GizmosExtend::DrawRect), 0);

  const ColliderStruct circle = GizmosExtend::circleAt({0, 0, 0}, 2);
  // The count is odd because chords are drawn once.
  EXPECT_EQ(lines(circle, false, shapeColor, GizmosExtend::DrawArc), 29);
  // A circle at the origin has no direction to show, while the one at {3, 1} has.
  EXPECT_EQ(lines(circle, true, GizmosExtend::directionColor, GizmosExtend::DrawArc), 0);
  EXPECT_GT(lines(GizmosExtend::circleAt({3, 0, 1}, 2), true, GizmosExtend::directionColor, GizmosExtend::DrawArc),
            0);
}

}  // namespace
}  // namespace game
