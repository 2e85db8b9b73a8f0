// Selects and validates an emitter's parameters. Each kind of scattering reads its own parameter list by index.
#pragma once

#include <span>
#include <string>
#include <string_view>

namespace game {

struct ResEmitter;

enum class EmitCyleKind {
  NoneScattering = 0,
  SectorAverage = 1,
  SectorRandom = 2,
  ParallelAverage = 3,
  ParallelRandom = 4,
  RangeBombAverage = 5,
  RangeBombRandom = 6,
};

struct EmitParams {
  EmitCyleKind kind = EmitCyleKind::NoneScattering;
  std::string_view column{};        // the name of the list that this kind reads
  std::span<const float> values{};  // that list, in the row
};
EmitParams emitParamsOf(const ResEmitter& row);

// Returns an error message if the row lacks a parameter for its timing or scattering, or else an empty string.
std::string faultOfEmitter(const ResEmitter& row);

}  // namespace game
