// The category of a buff. RemoveBuffByTag removes all buffs of one.
#pragma once

#include "engine/data/fields_fwd.h"
#include "framework/tables/sparse_names.h"

namespace game {

enum class ResBuffTagType { None = 0, Buff = 1, Debuff = 2, Passive = 3, Mechanics = 91 };

}  // namespace game

template <>
struct engine::EnumNames<game::ResBuffTagType> {
  using enum game::ResBuffTagType;
  static constexpr auto names = game::sparseNames<Mechanics>(
      {{None, "None"}, {Buff, "Buff"}, {Debuff, "Debuff"}, {Passive, "Passive"}, {Mechanics, "Mechanics"}});
};
