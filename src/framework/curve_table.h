// The speed curves that effects and buffs refer to by index. They are read from the bundle "common".
#pragma once

#include <string>
#include <vector>

#include "engine/core/curve.h"
#include "engine/data/fields_fwd.h"

namespace engine {
class Assets;
}

namespace game {

struct CurveSO {
  static std::string path();
  static const engine::Fields& fields();

  std::vector<engine::Curve> Curves;
};

// Logs a warning and returns no curves if the file is missing or invalid.
CurveSO readCurves(const engine::Assets& assets);

}  // namespace game
