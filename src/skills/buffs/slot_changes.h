// The arguments of buffs that change the numbers of `Record`, a struct of slots: see CoreBuffChangingBuff and
// MiscChangeBuff.
#pragma once

#include <concepts>

#include "engine/data/fields.h"
#include "entities/buffs/base_core_buff.h"
#include "framework/tables/arguments.h"

namespace game {

// Describes table arguments that name a slot of `Record` and an amount for it. SlotChanges repeats
// SlotChange, so one buff can change several slots, and each fields() builds its list once per
// Record, on the first call.
template <class Record>
struct SlotChange {
  SlotOf<Record> slot;
  float amount = 0;

  static const engine::Fields& fields() {
    // Chosen at compile time: Records derived from CoreArguments get the text about percentages,
    // the others the one about a plain sum.
    constexpr const char* amountHelp =
        std::derived_from<Record, CoreArguments>
            ? "most times, distances, speeds and sizes grow by this percentage, while cooldowns and intervals "
              "shrink; it is added to all else"
            : "what is added to it";
    static const engine::Fields list = engine::Fields::of<SlotChange>({
        {"slot", &SlotChange::slot, "which number changes", requiredArgument},
        {"amount", &SlotChange::amount, amountHelp, requiredArgument},
    });
    return list;
  }
};

template <class Record>
struct SlotChanges {
  Repeated<SlotChange<Record>> changes;

  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<SlotChanges>({{"changes", &SlotChanges::changes, {}}});
    return list;
  }
};

}  // namespace game
