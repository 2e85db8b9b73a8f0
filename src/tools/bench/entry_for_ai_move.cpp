/*
 * Tries out the grid's random search for a place to move to and draws what it finds. A key press
 * runs FindTargetNode(), which derives the sector's centre and direction from the hero and the
 * middle of the map, and then FindTargetPosByRandom(), which turns the sector and asks the NavMap
 * for a node. The steps pass their results on through the public fields, which draw() reads
 * afterwards.
 */
#include "tools/bench/entry_for_ai_move.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/ai_move_names.h"
#include "framework/util/vector_utils.h"
#include "presentation/camera/camera_manager.h"
#include "tools/host/workshop.h"

namespace game {
namespace {

using engine::Vec3;

NavMap& grid() { return *GameManager::Instance().navMap; }
const BaseActor* theHero() { return GameManager::Instance().ActorManager->PlayerActor(); }

}  // namespace

// The settings go to the shared GameConfig, so they hold for the whole game and not just for this
// view.
void EntryForAIMoveFindTargetNode::created() {
  OverlayView::created();
  GameConfig::Instance().IsUswBossChapterConfig = true;
  GameConfig::Instance().PlayerBaseAutoEnable = false;  // The hero stays in the room.
}

void EntryForAIMoveFindTargetNode::frame() {
  if (Workshop::Instance().input().pressed(engine::Key::LeftShift)) FindTargetNode();
}

void EntryForAIMoveFindTargetNode::FindTargetNode() {
  if (!theHero()) return;
  const bool isSelf = moveTargetCamp == ResAIMoveTargetType::Self;
  const Vec3 hero = theHero()->position(), center = grid().WorldCoordMapCenter();
  // Set before the early return below, so that with None only the target is drawn and no nodes are
  // shown beside it.
  testDrawType = TestDrawType::OnlyDrawTarget;
  if (movePointDecision == ResAIMovePointDecision::None) {
    moveTargetPos = isSelf ? hero : center;
    return;
  }
  // The sector opens from its own centre towards the other point. With the hero at x = 4 and the
  // middle at x = 0, Self looks from the hero along -x, and otherwise the search looks from the
  // middle along +x.
  const Vec3 way = isSelf ? center - hero : hero - center;
  randomCenterPos = isSelf ? hero : center;
  randomForwardDirect = VectorUtils::GetXZPlatVector(way);
  // Replaces the line between the two points by a direction that the camera manager derives from
  // it.
  if (movePointDecision == ResAIMovePointDecision::LinkLineSubX)
    randomForwardDirect = CameraManager::Instance().GetXZPlatVectorSubXDirectNormal(randomForwardDirect);
  FindTargetPosByRandom();
  testDrawType = TestDrawType::DarwAll;
}

void EntryForAIMoveFindTargetNode::FindTargetPosByRandom() {
  if (!theHero()) return;
  // The turned direction is stored back. FindTargetNode() computes a new one first, but running
  // this operation by itself turns the last one further: with an offsetAngle of 30, the sector
  // stands at 30 degrees after FindTargetNode() and at 60 after one more run.
  randomForwardDirect = engine::rotateAboutUp(randomForwardDirect, offsetAngle);
  const int node = grid().FindTargetNodeByRandom({.center = randomCenterPos,
                                                  .forward = randomForwardDirect,
                                                  .minRadius = randomRangeMinRadius,
                                                  .maxRadius = randomRangeMaxRadius,
                                                  .angle = randomRangeAngle});
  // When no node fits, the hero's own position is the result, so moveTargetPos is set in either
  // case.
  moveTargetPos = node == NavMap::none ? theHero()->position() : grid().centerOf(node);
}

void EntryForAIMoveFindTargetNode::draw(engine::Gizmos& gizmos) {
  constexpr float cell = NavMap::precious;
  gizmos.color = {0, 1, 0, 1};
  if (testDrawType == TestDrawType::DarwAll)
    for (const int node : grid().FindTargetNodes()) gizmos.box(grid().centerOf(node), Vec3(cell));
  gizmos.color = {1, 0, 0, 1};
  // The target is two units high, so it stands out from the flat-sided cells when both are drawn.
  gizmos.box(moveTargetPos, {cell, 2, cell});
}

const engine::Fields& EntryForAIMoveFindTargetNode::fields() {
  using T = EntryForAIMoveFindTargetNode;
  static const engine::Fields list = engine::Fields::of<T>({
      {"moveTargetCamp", &T::moveTargetCamp, "Self searches round the hero, Oppo round the middle of the room"},
      {"movePointDecision", &T::movePointDecision, "how the sector is aimed; None takes the point itself"},
      {"offsetAngle", &T::offsetAngle, "turns the sector, in degrees"},
      {"randomRangeAngle", &T::randomRangeAngle, "its opening angle"},
      {"randomRangeMinRadius", &T::randomRangeMinRadius, "its inner radius", {.min = 0}},
      {"randomRangeMaxRadius", &T::randomRangeMaxRadius, "its outer radius", {.min = 0, .max = 100}},
  });
  return list;
}

std::span<const engine::Operation> EntryForAIMoveFindTargetNode::operations() {
  using T = EntryForAIMoveFindTargetNode;
  static constexpr engine::Operation list[] = {{"FindTargetNode", engine::call<&T::FindTargetNode>},
                                               {"FindTargetPosByRandom", engine::call<&T::FindTargetPosByRandom>}};
  return list;
}

}  // namespace game
