// The channels of the developers' log, and which of them are written; see VorLog.
#pragma once

#include <string_view>

#include "engine/data/fields_fwd.h"

namespace game {

enum class LogName { QRN = 0, PMV = 1, DKW = 2, VW = 3, Overrall = 4 };

enum class LogOutPutLevel { None = 0, All = 1, Local = 2 };

}  // namespace game

template <>
struct engine::EnumNames<game::LogName> {
  static constexpr std::string_view names[] = {"QRN", "PMV", "DKW", "VW", "Overrall"};
};

template <>
struct engine::EnumNames<game::LogOutPutLevel> {
  static constexpr std::string_view names[] = {"None", "All", "Local"};
};
