// The names of the input slots in content files.
#pragma once

#include <string_view>

#include "engine/data/fields_fwd.h"
#include "framework/input/input_types.h"

template <>
struct engine::EnumNames<game::InputID> {
  static constexpr std::string_view names[game::inputCount] = {
      "MoveStick0", "SkilStick0", "SkilStick1", "SkilStick2", "SkilStick3", "VorButton0",
      "VorButton1", "VorButton2", "VorButton3", "VorButton4", "VorButton5"};
};
