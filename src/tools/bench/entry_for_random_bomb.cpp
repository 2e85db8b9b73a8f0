/*
 * Lays a grid of candidates over a sector, picks some of them at random and draws both with the
 * sector's outline. RandomLogic() does all the work in one go: it sets the corner points, builds
 * the arcs, has collectCandidates() fill rangePosList from those corners, picks the results and
 * turns everything at the end. The lists stay as they are until the next run, and draw() only
 * reads them.
 */
#include "tools/bench/entry_for_random_bomb.h"

#include <algorithm>
#include <cmath>

#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/util/random_utils.h"
#include "framework/util/vector_utils.h"
#include "tools/host/workshop.h"

namespace game {
namespace {

using engine::rotateAboutUp;
using engine::Vec3;

}  // namespace

void EntryForRandomBomb::created() {
  OverlayView::created();
  GameConfig::Instance().IsUswBossChapterConfig = true;
  GameConfig::Instance().PlayerBaseAutoEnable = false;  // The hero stays in the room.
}

void EntryForRandomBomb::frame() {
  if (Workshop::Instance().input().pressed(engine::Key::LeftShift)) RandomLogic();
}

void EntryForRandomBomb::RandomLogic() {
  constexpr int arcPoints = 20;
  pointA = VectorUtils::GetXZPlatVector(GameManager::Instance().navMap->WorldCoordMapCenter());
  for (auto* list : {&rangePosList, &rangePosResultList, &topBorderVecList, &downBorderVecList}) list->clear();
  indices_.clear();
  // This is the grid's step and a divisor in collectCandidates(), so zero or a negative value must
  // not get through. The raised value is stored back into the field.
  RandomLimitDist = std::max(0.1f, RandomLimitDist);

  const float asked = RandomRangeAngle;
  const Vec3 reach = engine::forward * RandomRangeMaxRadius;
  pointTop = pointA + reach;
  pointLeft = pointA + rotateAboutUp(reach, -asked / 2);
  pointRight = pointA + rotateAboutUp(reach, asked / 2);
  RandomRangeAngle = std::clamp(asked, 0.0f, 359.0f);
  // Starts at the left edge and covers the angle in 20 equal steps without its end. At 60 degrees
  // the points lie 3 degrees apart, the last one at 57, and draw() closes the right edge with a
  // line to pointRight.
  const auto addArc = [&](std::vector<Vec3>& arc, Vec3 first) {
    for (int i = 0; i < arcPoints; ++i)
      arc.push_back(pointA + rotateAboutUp(first, RandomRangeAngle / arcPoints * static_cast<float>(i)));
  };
  addArc(topBorderVecList, VectorUtils::GetXZPlatVector(pointLeft - pointA));
  // The inner arc has as many points as the outer one, since draw() pairs them by index. Without
  // an inner radius it stays empty, and draw() takes pointA instead.
  if (RandomRangeMinRadius > 0)
    addArc(downBorderVecList, rotateAboutUp(engine::forward * RandomRangeMinRadius, -asked / 2));
  collectCandidates(RandomRangeAngle);

  RandomUtils::GetMultiIntList(RandomResultCount, static_cast<int>(rangePosList.size()), indices_);
  // The drawn indices matter only when there are more candidates than asked for. Otherwise every
  // candidate is a result: asking for 10 out of 7 gives all 7.
  if (RandomResultCount < std::ssize(rangePosList))
    for (const int index : indices_) rangePosResultList.push_back(rangePosList[static_cast<std::size_t>(index)]);
  else
    rangePosResultList = rangePosList;

  // The turn has to come after the search, because collectCandidates() measures angles from the
  // world's forward axis and takes its rectangle from the unturned corners.
  const auto turn = [&](Vec3& point) {
    point = pointA + rotateAboutUp(VectorUtils::GetXZPlatVector(point - pointA), OffsetAngle);
  };
  for (auto* list : {&rangePosList, &rangePosResultList, &topBorderVecList, &downBorderVecList})
    std::ranges::for_each(*list, turn);
  turn(pointLeft), turn(pointRight);
}

// A grid over the rectangle that encloses the sector, of which the points inside it stay.
void EntryForRandomBomb::collectCandidates(float rangeAngle) {
  const float most = RandomRangeMaxRadius, least = RandomRangeMinRadius, step = RandomLimitDist;
  // Up to 180 degrees, the corners bound the width and the rows end at pointA. Beyond that the arc
  // bulges past the corners, so the width is the full diameter and the rows go down to pointLeft.
  // At 240 degrees and a radius of 10, pointLeft lies 5 behind the centre, so the rows cover 15
  // units.
  const bool isNarrow = rangeAngle <= 180;
  const float left = isNarrow ? pointLeft.x : pointA.x - most, right = isNarrow ? pointRight.x : pointA.x + most;
  // Rounding up and the inclusive loops can reach a little past the rectangle; the ring and angle
  // tests below drop such points. At 60 degrees, a radius of 10 and a step of 0.5, it is about 20
  // steps each way.
  const int columns = static_cast<int>(std::ceil(std::abs(right - left) / step));
  const int rows = static_cast<int>(std::ceil(std::abs(pointTop.z - (isNarrow ? pointA.z : pointLeft.z)) / step));
  for (int column = 0; column <= columns; ++column)
    for (int row = 0; row <= rows; ++row) {
      const Vec3 at{left + step * static_cast<float>(column), 0, pointTop.z - step * static_cast<float>(row)};
      const Vec3 way = at - pointA;
      const float square = glm::dot(way, way);
      // Squared lengths are compared, which saves the root. Both radii belong to the ring.
      const bool isInRing = square <= most * most && (least <= 0 || square >= least * least);
      if (isInRing && std::abs(engine::signedAngleAboutUp(engine::forward, way)) <= rangeAngle / 2)
        rangePosList.push_back(at);
    }
}

void EntryForRandomBomb::draw(engine::Gizmos& gizmos) {
  // Half the grid's step, so the spheres of neighbouring candidates touch without overlapping.
  const float radius = RandomLimitDist / 2;
  gizmos.color = {0, 1, 0, 1};
  if (DrawRandomPos)
    for (const Vec3 point : rangePosList) gizmos.sphere(point, radius);
  for (std::size_t i = 0; i < topBorderVecList.size(); ++i)
    gizmos.line(downBorderVecList.empty() ? pointA : downBorderVecList[i], topBorderVecList[i]);
  gizmos.color = {1, 0, 0, 1};
  for (const Vec3 point : rangePosResultList) gizmos.sphere(point, radius);
  // Before the first run there are no arcs, and the corner points are still zero.
  if (topBorderVecList.empty()) return;
  gizmos.color = {0, 0, 1, 1};
  gizmos.line(pointA, pointTop);
  gizmos.color = {0, 0, 0, 1};
  gizmos.line(pointA, pointLeft);
  gizmos.line(pointA, pointRight);
}

const engine::Fields& EntryForRandomBomb::fields() {
  using T = EntryForRandomBomb;
  static const engine::Fields list = engine::Fields::of<T>({
      {"OffsetAngle", &T::OffsetAngle, "turns the finished sector, in degrees"},
      {"RandomRangeAngle", &T::RandomRangeAngle, "the sector's opening angle"},
      {"RandomRangeMinRadius", &T::RandomRangeMinRadius, "its inner radius; 0 for none"},
      {"RandomRangeMaxRadius", &T::RandomRangeMaxRadius, "its outer radius", {.min = 0, .max = 100}},
      {"RandomLimitDist", &T::RandomLimitDist, "the distance between the candidates, at least 0.1"},
      {"RandomResultCount", &T::RandomResultCount, "how many places are picked", {.min = 0}},
      {"DrawRandomPos", &T::DrawRandomPos, "also draws the candidates"},
  });
  return list;
}

std::span<const engine::Operation> EntryForRandomBomb::operations() {
  static constexpr engine::Operation list[] = {{"RandomLogic", engine::call<&EntryForRandomBomb::RandomLogic>}};
  return list;
}

}  // namespace game
