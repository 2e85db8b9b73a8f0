#include "framework/tables/rows/objects/emit_params.h"

#include <fmt/format.h>

#include <cmath>

#include "framework/tables/rows/objects/object_tables.h"

namespace game {
namespace {

std::size_t entriesRead(const EmitParams& params, ResRangeEmitRangeType range) {
  switch (params.kind) {
    case EmitCyleKind::NoneScattering:
      break;
    case EmitCyleKind::SectorAverage:
    case EmitCyleKind::ParallelAverage:
      return !params.values.empty() && std::trunc(params.values[0]) != 0 ? 3 : 2;
    case EmitCyleKind::SectorRandom:
    case EmitCyleKind::ParallelRandom:
      return 2;
    case EmitCyleKind::RangeBombAverage:
    case EmitCyleKind::RangeBombRandom: {
      if (range == ResRangeEmitRangeType::None) break;
      const std::size_t ofArea = range == ResRangeEmitRangeType::Ring ? 3 : 2;
      return params.kind == EmitCyleKind::RangeBombRandom ? ofArea + 1 : ofArea;
    }
  }
  return 0;
}

}  // namespace

EmitParams emitParamsOf(const ResEmitter& row) {
  using enum EmitCyleKind;
  switch (row.scatteringType) {
    case ResScatteringType::Sector:
      if (row.isRandomEmit) return {SectorRandom, "sectorEmitRandomParams", row.sectorEmitRandomParams};
      return {SectorAverage, "sectorEmitAverageParams", row.sectorEmitAverageParams};
    case ResScatteringType::Parallel:
      if (row.isRandomEmit) return {ParallelRandom, "parallelEmitRandomParams", row.parallelEmitRandomParams};
      return {ParallelAverage, "parallelEmitAverageParams", row.parallelEmitAverageParams};
    case ResScatteringType::Range:
      if (row.isRandomEmit) return {RangeBombRandom, "rangeEmitRangeRandomParams", row.rangeEmitRangeRandomParams};
      return {RangeBombAverage, "rangeEmitRangeAverageParams", row.rangeEmitRangeAverageParams};
    case ResScatteringType::None:
      break;
  }
  return {};
}

std::string faultOfEmitter(const ResEmitter& row) {
  if (row.continueEmitParams.size() < 4)
    return fmt::format("continueEmitParams needs 4 entries, has {}", row.continueEmitParams.size());
  const EmitParams params = emitParamsOf(row);
  const std::size_t count = entriesRead(params, row.RangeEmitRangeType);
  if (params.values.size() >= count) return "";
  return fmt::format("{} needs {} entries, has {}", params.column, count, params.values.size());
}

}  // namespace game
