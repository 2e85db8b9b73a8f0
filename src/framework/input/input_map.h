// The input bindings: the command that each input slot sends, and the key that sends the same command. A slot
// without a key is also ignored on the controller. Read from "SO/InputSOs/InputMapConfigSO.json" at startup.
#pragma once

#include <vector>

#include "engine/data/fields_fwd.h"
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

  // These return the value of the first binding that matches, or None.
  CommandID InputID2Command(InputID slot) const;
  CommandID InputKey2Command(engine::Key key) const;
  engine::Key InputID2InputKey(InputID slot) const;
};

}  // namespace game
