// The settings of the save file, read at startup.
#pragma once

#include <string>
#include <string_view>

#include "engine/data/fields_fwd.h"

namespace game {

struct SaveConfigSO {
  static constexpr std::string_view path = "SO/SaveSO/SaveConfigSO.json";
  static const engine::Fields& fields();
  std::string salt;
};

}  // namespace game
