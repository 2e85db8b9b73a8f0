// The arguments of buffs that change the numbers of `Record`, a struct of slots: see CoreBuffChangingBuff and
// MiscChangeBuff.
#pragma once

#include "engine/data/fields.h"
#include "framework/tables/arguments.h"

namespace game {

template <class Record>
struct SlotChange {
  SlotOf<Record> slot;
  float amount = 0;

  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<SlotChange>({
        {"slot", &SlotChange::slot, "which number changes", requiredArgument},
        {"amount", &SlotChange::amount, "what is added to it", requiredArgument},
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
