// Which command each slot sends, and the key that does the same. A slot without a key sends nothing from the
// controller either. Read from "SO/InputSOs/InputMapConfigSO.json" when the game starts.
#pragma once

#include <vector>

#include "engine/data/fields.h"
#include "engine/input/input.h"
#include "framework/input/input_types.h"

namespace game {

struct MapUnit {
  static const engine::Fields& fields();
  CommandID cmdID = CommandID::None;
  InputID inputID = InputID::MoveStick0;
  engine::Key inputKey = engine::Key::None;
};

struct InputMapConfigSO {
  static constexpr std::string_view path = "SO/InputSOs/InputMapConfigSO.json";
  static const engine::Fields& fields();
  std::vector<MapUnit> mapUnits;

  CommandID InputID2Command(InputID slot) const;
};

}  // namespace game
