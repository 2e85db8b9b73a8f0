#include "combat/emitters/scattering.h"

#include <algorithm>

#include "entities/skill_effect.h"
#include "entities/to_int.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/objects/emit_params.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "framework/util/random_utils.h"

namespace game {
namespace {

constexpr float fullCircle = 360;
constexpr float throwDistance = 10;  // where a thrown shot lands if it has only a direction

engine::Vec3 pointAlong(engine::Vec3 from, engine::Vec3 direction, float distance) {
  return from + engine::normalized(direction) * distance;
}

// --- spreads: each calls `place` for every shot, from left to right, with its offset from the middle ---

// A single shot takes the left edge.
template <class Place>
void spreadEvenly(std::span<ShotPath> paths, float width, Place place) {
  const float step = width / std::max(1.0f, static_cast<float>(paths.size() - 1));
  for (std::size_t i = 0; i < paths.size(); ++i) place(paths[i], step * static_cast<float>(i) - width / 2);
}

// The outer shots take the edges. Each draw leaves room for the gaps that are still to come.
template <class Place>
void spreadRandomly(std::span<ShotPath> paths, float width, float smallestGap, Place place) {
  place(paths.front(), -width / 2);
  if (paths.size() == 1) return;
  const std::size_t last = paths.size() - 1;
  const float gap = std::min(smallestGap, width / static_cast<float>(last));
  float remaining = width;
  for (std::size_t i = 1; i < last; ++i) {
    remaining -= RandomUtils::GetRandom(gap, std::max(gap, remaining - gap * static_cast<float>(last - i)));
    place(paths[i], width / 2 - remaining);
  }
  place(paths.back(), width / 2);
}

// The parameters are [mode, step, extra]. A mode other than 0 widens the spread by one more step and the extra.
float evenWidth(std::span<const float> params, int count) {
  if (truncated(params[0]) != 0) return params[2] + params[1] * static_cast<float>(count);
  return params[1] * static_cast<float>(count - 1);
}

// --- fans and lines ---

void placeInFan(ShotPath& path, float angle) {
  path.move = engine::rotateAboutUp(path.move, angle);
  path.target = pointAlong(path.start, path.move, throwDistance);
}

void placeInLine(ShotPath& path, float offset) {
  path.start = pointAlong(path.start, engine::rotateAboutUp(path.move, 90), offset);
  path.target = pointAlong(path.start, path.move, throwDistance);
}

// --- even bombardments ---

// Thrown shots land in two rows: every second one at half the radius.
void bombardSector(std::span<ShotPath> paths, const Wave& wave, float radius, float angle) {
  const auto& point = wave.aim.PointDecisionResult;
  const ResFlyingObject* bullet = ResourcesManager::Instance().GetResFO(wave.res.bulletID);
  const bool isThrown = bullet && bullet->funcType == ResBulletFuncType::Parabola;
  if (isThrown && paths.size() == 1) {
    paths.front().target = pointAlong(point.EmitterRangeStartPos, paths.front().move, radius);
    return;
  }
  bool isNear = false;
  spreadEvenly(paths, std::min(angle, fullCircle), [&](ShotPath& path, float offset) {
    path.move = engine::rotateAboutUp(point.EmitterRangeDirect, offset);
    path.target = pointAlong(point.EmitterRangeStartPos, path.move, isNear ? radius / 2 : radius);
    isNear = isThrown && !isNear;
  });
}

// The parameters are [inner radius, outer radius, angle]. A single shot goes straight ahead.
void bombardRing(std::span<ShotPath> paths, std::span<const float> params) {
  const float arc = paths.size() == 1 ? 0 : std::min(params[2], fullCircle);
  spreadEvenly(paths, arc, [&](ShotPath& path, float offset) {
    path.move = engine::rotateAboutUp(path.move, offset);
    path.target = pointAlong(path.start, path.move, (params[0] + params[1]) / 2);
  });
}

}  // namespace

engine::Vec3 CaculateEmitterForwardDirect(const ActionExtendStruct& aim) {
  if (aim.EmitDecisionType == ResEmitDecisionType::Direct) return aim.DirectDecisionResult.ForwardDirect;
  if (aim.EmitDecisionType == ResEmitDecisionType::Point) return aim.PointDecisionResult.ForwardDirect;
  return {0, 0, 0};
}

// Every shot begins as a single aimed shot, and the kind of scattering then changes it.
std::span<const ShotPath> Scattering::pathsOf(const Wave& wave) {
  if (wave.count < 1) return {};
  const engine::Vec3 forward = CaculateEmitterForwardDirect(wave.aim);
  const engine::Vec3 target = wave.aim.EmitDecisionType == ResEmitDecisionType::Point
                                  ? wave.aim.PointDecisionResult.TargetPointPos
                                  : pointAlong(wave.origin, forward, throwDistance);
  paths_.assign(static_cast<std::size_t>(wave.count), {wave.origin, forward, target});

  const EmitParams emit = emitParamsOf(wave.res);
  const Params params = emit.values;
  const ResRangeEmitRangeType range = wave.res.RangeEmitRangeType;
  switch (emit.kind) {
    case EmitCyleKind::NoneScattering:
      break;
    case EmitCyleKind::SectorAverage:
      spreadEvenly(paths_, std::min(evenWidth(params, wave.count), fullCircle), placeInFan);
      break;
    case EmitCyleKind::SectorRandom:
      spreadRandomly(paths_, params[0], params[1], placeInFan);
      break;
    case EmitCyleKind::ParallelAverage:
      spreadEvenly(paths_, wave.count == 1 ? 0 : evenWidth(params, wave.count), placeInLine);
      break;
    case EmitCyleKind::ParallelRandom:
      spreadRandomly(paths_, params[0], params[1], placeInLine);
      break;
    case EmitCyleKind::RangeBombAverage:
      if (range == ResRangeEmitRangeType::Sector) bombardSector(paths_, wave, params[0], params[1]);
      if (range == ResRangeEmitRangeType::Ring) bombardRing(paths_, params);
      break;
    case EmitCyleKind::RangeBombRandom:
      if (range != ResRangeEmitRangeType::None) bombardRandomly(wave, params);
      break;
  }
  return paths_;
}

// A Ring's parameters are the inner radius, followed by those of a Sector: [radius, angle, spacing]. If the area
// has fewer points than the wave has shots, points are used again.
void Scattering::bombardRandomly(const Wave& wave, Params params) {
  const bool isRing = wave.res.RangeEmitRangeType == ResRangeEmitRangeType::Ring;
  if (isRing && wave.count == 1) return bombardRing(paths_, params);
  const Params ofSector = params.subspan(isRing ? 1 : 0);
  const BombardedArea area{.centerPos = wave.aim.PointDecisionResult.EmitterRangeStartPos,
                           .forwardDirect = CaculateEmitterForwardDirect(wave.aim),
                           .minRadius = isRing ? params[0] : 0,
                           .maxRadius = ofSector[0],
                           .rangeAngle = ofSector[1],
                           .limitDist = ofSector[2]};
  const std::span<const engine::Vec3> points = points_.GetRandomPosList(area, wave.count);
  if (points.empty()) return;
  for (std::size_t i = 0; i < paths_.size(); ++i) paths_[i].target = points[i % points.size()];
}

}  // namespace game
