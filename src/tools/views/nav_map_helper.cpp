/*
 * Draws debug shapes over the navigation grid of the current room and lets held keys move the two
 * ends of a test path across it. The frame step turns the end points into startNode_ and endNode_;
 * the drawing functions only read these, so they show the nodes that were last computed. The free
 * functions draw what the map and the path finding units already hold, while the members draw the
 * test path and the extras that this object's own switches turn on. frame() and draw() both check
 * hasMap() first, and every helper below them relies on that.
 */
#include "tools/views/nav_map_helper.h"

#include <fmt/format.h>

#include "actors/actor_manager.h"
#include "actors/ai/path_find_unit_manager.h"
#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "entities/colliders/collider_struct.h"
#include "entities/debug/gizmos_extend.h"
#include "entities/debug/jv_debugger.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/input/input_manager.h"
#include "tools/host/plain_colors.h"

namespace game {
namespace {

using engine::Color;
using engine::Vec2;
using engine::Vec3;
using namespace PlainColors;

constexpr float cell = NavMap::precious;
constexpr Color gridColor{0.43f, 1, 0, 1}, waypointColor{0.9f, 0, 1, 1};

NavMap& map() { return *GameManager::Instance().navMap; }
// The state is tested first, so that map() is dereferenced only in the Game state. A generation of
// 0 counts as having no map.
bool hasMap() { return GameManager::Instance().IsInState(GameStateID::Game) && map().generation() != 0; }

// Ignores NavMap::none, so callers can pass the result of a lookup without testing it.
void box(engine::Gizmos& gizmos, int node, Vec3 size, Color color) {
  if (node == NavMap::none) return;
  gizmos.color = color;
  gizmos.box(map().centerOf(node), size);
}

void drawGrid(engine::Gizmos& gizmos) {
  const auto [leftTop, rightTop, rightDown, leftDown] = map().corners();
  const RowCell size = map().MapSize();
  gizmos.color = gridColor;
  // A grid of n rows needs n + 1 lines, hence the <=: 3 rows give lines at 0, 1, 2 and 3 cells
  // from the lower edge. The columns below work the same way from the left edge.
  for (int i = 0; i <= size.row; ++i) {
    const float z = leftDown.z + cell * static_cast<float>(i);
    gizmos.line({leftDown.x, 0, z}, {rightTop.x, 0, z});
  }
  for (int i = 0; i <= size.col; ++i) {
    const float x = leftTop.x + cell * static_cast<float>(i);
    gizmos.line({x, 0, leftTop.z}, {x, 0, leftDown.z});
  }
}

void drawHeights(engine::Gizmos& gizmos) {
  const RowCell size = map().MapSize();
  // Nodes are numbered without gaps from 0, so 4 rows of 5 columns are nodes 0 to 19. Normal cells
  // are left out, and a type that the chain below doesn't name comes out red.
  for (int node = 0; node < size.row * size.col; ++node) {
    const HeightType type = map().hType(node);
    if (type == HeightType::Normal) continue;
    const Color color = type == HeightType::Land        ? green
                        : type == HeightType::ShortWall ? blue
                        : type == HeightType::HighWall  ? yellow
                                                        : red;
    box(gizmos, node, {cell, 0.2f, cell}, color);
  }
}

void drawWaypoints(engine::Gizmos& gizmos) {
  for (const PathFindUnit& unit : GameManager::Instance().PathFindUnitManager->PathFindUnits()) {
    gizmos.color = unit.isPastdue ? yellow : waypointColor;
    // These are half extents, and UnitSize.y is measured along z. A unit of size (4, 2) at x 10
    // and z 6 gets an outline from (8, 5) to (12, 7). The height is dropped, so the outline lies
    // in the plane of the grid lines.
    const Vec3 x{unit.UnitSize.x / 2, 0, 0}, z{0, 0, unit.UnitSize.y / 2};
    const Vec3 center{unit.UnitCenter.x, 0, unit.UnitCenter.z};
    const Vec3 corners[] = {center - x - z, center + x - z, center + x + z, center - x + z};
    gizmos.outline(corners);
  }
}

}  // namespace

void NavMapHelper::created() {
  OverlayView::created();
  // The callback can outlive this helper, so it holds a Ref and tests it on each call instead of
  // capturing a bare pointer.
  JVDebugger::Instance().createNodeHelpBoxes = [helper = engine::Ref<NavMapHelper>(this)] {
    if (helper) helper->CreateAllNodeHelpBoxes();
  };
}

// Only sets a flag, which draw() reads in each later call. Nothing sets it back, so the labels
// stay on.
void NavMapHelper::CreateAllNodeHelpBoxes() { hasLabels_ = true; }

void NavMapHelper::frame() {
  // After an early return both nodes keep their last values, and a later draw() may still use
  // them.
  if (!GameConfig::Instance().IsDebugNavpath || !hasMap()) return;
  using engine::Key;
  const engine::Input& input = InputManager::Instance().input();
  // Changes the point in place, so the public field follows the keys, and returns the node under
  // it. The step is one cell in every frame in which a key is held.
  const auto move = [&](Vec2& point, Key right, Key left, Key up, Key down) {
    // A pair of keys gives 1, -1 or 0, so opposite keys held together cancel out.
    const auto axis = [&](Key more, Key less) { return static_cast<float>(input.held(more) - input.held(less)); };
    const auto [leftTop, rightTop, rightDown, leftDown] = map().corners();
    // The point's y is the world's z. Clamping follows the step and happens even when no key is
    // held, so a point left outside by a change of room is pulled in at once. If cells were 1 wide
    // and the room ran from 0 to 20, the point would stay within 1 to 19, one cell inside the
    // border.
    point = glm::clamp(point + cell * Vec2(axis(right, left), axis(up, down)), Vec2(leftDown.x, leftDown.z) + cell,
                       Vec2(rightTop.x, rightTop.z) - cell);
    return map().FindNode({point.x, 0, point.y});
  };
  startNode_ = move(startNodeXY, Key::L, Key::J, Key::I, Key::K);
  endNode_ = move(endNodeXY, Key::Right, Key::Left, Key::Up, Key::Down);
}

void NavMapHelper::draw(engine::Gizmos& gizmos) {
  if (!hasMap()) return;
  const GameConfig& config = GameConfig::Instance();
  if (config.IsDrawMapgrids) drawGrid(gizmos);
  if (config.IsDrawFindTargetInfo) {
    for (const int node : map().FindTargetNodes()) box(gizmos, node, Vec3(cell), blue);
    box(gizmos, map().FindTargetNode(), Vec3(cell), yellow);
  }
  if (config.IsDrawMapLogicNodes) drawHeights(gizmos);
  if (config.IsDrawPathFindUnits) drawWaypoints(gizmos);
  if (config.IsDebugNavpath) DrawStartEndValidNode(gizmos);

  if (showsBorder) DrawAroundPoint(gizmos), DrawExtendAndExport(gizmos);
  if (showsLine) VerifyBresenhamLine(gizmos);
  if (showsDirect) DrawFindNodeByDirect(gizmos);
  if (showsSizes) DrawSizeCircle(gizmos);
  // The labels come last because of this return; a part added below it would be drawn only
  // together with them.
  if (!hasLabels_) return;
  // The colour is state kept in gizmos and still holds what the parts above left there.
  gizmos.color = {1, 1, 1, 1};
  const RowCell size = map().MapSize();
  for (int row = 0; row < size.row; ++row)
    for (int col = 0; col < size.col; ++col)
      gizmos.text(map().centerOf(map().FindNodeByIndex({row, col})), fmt::format("[{},{}]", row, col), 9);
}

void NavMapHelper::DrawAroundPoint(engine::Gizmos& gizmos) const {
  constexpr Color colors[] = {black, red, blue, yellow};
  const auto corners = map().corners(), inner = map().innerCorners(), middles = map().innerMiddles();
  gizmos.color = blue;
  gizmos.outline(corners);
  // The corners run from left top by way of right top and right down to left down, but the middles
  // come as left, right, top and down. The table therefore picks the colour for each middle:
  // number 2 is the top one and takes colors[0].
  constexpr std::size_t sideOfMiddle[] = {3, 1, 0, 2};  // L is yellow, R red, T black and D blue
  for (std::size_t i = 0; i < corners.size(); ++i) {
    gizmos.color = colors[i];
    gizmos.box(corners[i], Vec3(1));
    gizmos.box(inner[i], {1, 4, 1});
    gizmos.color = colors[sideOfMiddle[i]];
    gizmos.sphere(middles[i], 0.5f);
  }
}

void NavMapHelper::DrawExtendAndExport(engine::Gizmos& gizmos) const {
  gizmos.color = green;
  gizmos.box(map().ExportPosition(), Vec3(1));
}

void NavMapHelper::DrawStartEndValidNode(engine::Gizmos& gizmos) const {
  constexpr Vec3 size{cell, 1.2f, cell};
  box(gizmos, startNode_, size, blue);
  box(gizmos, endNode_, size, red);
  // box() can't guard the call below, because its argument centerOf(startNode_) is evaluated
  // before box() runs. The black box is half as high as the blue one, so the two can be told apart
  // when both mark the same node.
  if (startNode_ == NavMap::none) return;
  box(gizmos, map().FindNodeByAround(map().centerOf(startNode_)), {cell, 0.6f, cell}, black);
}

void NavMapHelper::DrawFindNodeByDirect(engine::Gizmos& gizmos) const {
  const ActorManager& actors = *GameManager::Instance().ActorManager;
  const auto enemies = actors.GetCampActors(EntityCamp::Enemy);
  const BaseActor* hero = actors.PlayerActor();
  // The emptiness test has to precede front(), and the hero's pointer is dereferenced on the next
  // line.
  if (enemies.empty() || !hero) return;
  const Vec3 from = enemies.front()->position(), to = hero->position();
  box(gizmos, map().FindNode(from), {cell, 0.6f, cell}, green);
  box(gizmos, map().FindNode(to), {cell, 0.6f, cell}, red);
  gizmos.color = green;
  // The sphere and the black box are computed from the same two positions, so the end point and
  // the node found for it can be compared.
  gizmos.sphere(NavMap::LineAEndPos(from, to), 0.5f);
  box(gizmos, map().FindNodeByDirect(from, to), Vec3(2), black);
}

void NavMapHelper::VerifyBresenhamLine(engine::Gizmos& gizmos) const {
  // Both ends go straight into centerOf() and rowCellOf(), so they must be real nodes. The
  // straight line is drawn along with the cells to check one against the other.
  if (startNode_ == NavMap::none || endNode_ == NavMap::none) return;
  gizmos.color = black;
  gizmos.line(map().centerOf(startNode_), map().centerOf(endNode_));
  for (const RowCell at : map().BresenhamLine(map().rowCellOf(startNode_), map().rowCellOf(endNode_)))
    box(gizmos, map().FindNodeByIndex(at), Vec3(cell), black);
}

void NavMapHelper::DrawSizeCircle(engine::Gizmos& gizmos) const {
  for (const float radius : {5.0f, 10.0f, 15.0f, 20.0f, 25.0f})
    GizmosExtend::DrawArc(gizmos, GizmosExtend::circleAt(map().WorldCoordMapCenter(), radius), red, true);
}

const engine::Fields& NavMapHelper::fields() {
  using T = NavMapHelper;
  static const engine::Fields list = engine::Fields::of<T>({
      {"startNodeXY", &T::startNodeXY, "the start of the test path, along x and z"},
      {"endNodeXY", &T::endNodeXY, "its end"},
      {"showsBorder", &T::showsBorder, "draws the border of the grid, the ring inside it, and the way out"},
      {"showsLine", &T::showsLine, "draws the cells between the start and the end"},
      {"showsDirect", &T::showsDirect, "draws where the line from the first enemy to the hero leaves the room"},
      {"showsSizes", &T::showsSizes, "draws circles of 5 to 25 units"},
  });
  return list;
}

std::span<const engine::Operation> NavMapHelper::operations() {
  // The list is static, so the returned span stays valid after the call.
  static constexpr engine::Operation list[] = {
      {"CreateAllNodeHelpBoxes", engine::call<&NavMapHelper::CreateAllNodeHelpBoxes>}};
  return list;
}

}  // namespace game
