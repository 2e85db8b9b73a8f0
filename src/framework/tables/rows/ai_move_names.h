// The names of the enums of a monster's moves.
#pragma once

#include "framework/tables/rows/ai_tables.h"

namespace engine {

template <>
struct EnumNames<game::ResAIMoveTargetType> {
  static constexpr std::string_view names[] = {"Self", "Oppo"};
};
template <>
struct EnumNames<game::ResAIMovePointDecision> {
  static constexpr std::string_view names[] = {"None", "LinkLine", "LinkLineSubX"};
};

}  // namespace engine
