// The speed curves that effects and buffs name by their place in the list, from the bundle "common".
#pragma once

#include <vector>

#include "engine/assets/assets.h"
#include "engine/core/curve.h"
#include "engine/data/fields.h"

namespace game {

struct CurveSO {
  static constexpr std::string_view path = "Assets/GameRes/CommonSO/CurveSO.asset";
  static const engine::Fields& fields();

  std::vector<engine::Curve> Curves;
};

// Without curves when the file is missing or no such record; a warning says so.
CurveSO readCurves(const engine::Assets& assets);

}  // namespace game
