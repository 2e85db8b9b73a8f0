/*
 * Connects the input bindings to the content files and answers lookups in them. The field lists
 * name the members that are read into MapUnit and InputMapConfigSO, while the specializations
 * above them turn the names of commands and keys into values. Lookups scan mapUnits from the
 * front, so the order in the file decides between duplicates.
 */
#include "framework/input/input_map.h"

#include <algorithm>

#include "engine/data/fields.h"
#include "framework/input/input_names.h"
#include "framework/tables/sparse_names.h"

template <>
struct engine::EnumNames<game::CommandID> {
  using enum game::CommandID;
  // The command values have gaps (0, 101 to 103, 201), so each name is paired with its value
  // instead of being found by position. OnHurt is the highest value.
  static constexpr auto names = game::sparseNames<OnHurt>({{None, "None"},
                                                           {Roll, "Roll"},
                                                           {SpecialAttack, "SpecialAttack"},
                                                           {NormalAttack, "NormalAttack"},
                                                           {OnHurt, "OnHurt"}});
};

// A key is written by its name: "J".
template <>
struct engine::FieldKind<engine::Key> {
  static const FieldType type;
  static bool read(Key& key, Value from, const FieldRule&, std::string_view field, Findings& findings) {
    const Key named = keyNamed(from.text());
    // None can mean an unknown name or the name of None itself, and comparing the text tells them
    // apart. A refused name leaves `key` unchanged.
    if (named == Key::None && from.text() != nameOf(Key::None)) return refuse(from, type, field, findings);
    key = named;
    return true;
  }
  static void write(const Key& key, JsonWriter& to) { to.value(nameOf(key)); }
};
// Follows the struct because it needs read and write. With constinit it is ready before any
// dynamic initialization runs.
constinit const engine::FieldType engine::FieldKind<engine::Key>::type = plainType<Key, read, write>("key");

namespace game {

const engine::Fields& MapUnit::fields() {
  static const engine::Fields list = engine::Fields::of<MapUnit>({
      {"cmdID", &MapUnit::cmdID, "the command sent to the player actor"},
      {"inputID", &MapUnit::inputID, "the input slot of the on-screen control"},
      {"inputKey", &MapUnit::inputKey,
       "the keyboard key for the same command, such as A, Digit1, Space or LeftShift"},
  });
  return list;
}

const engine::Fields& InputMapConfigSO::fields() {
  static const engine::Fields list = engine::Fields::of<InputMapConfigSO>({
      {"mapUnits", &InputMapConfigSO::mapUnits, "the bindings; the first one for a slot wins"},
  });
  return list;
}

CommandID InputMapConfigSO::InputID2Command(InputID slot) const {
  const auto unit = std::ranges::find(mapUnits, slot, &MapUnit::inputID);
  return unit == mapUnits.end() ? CommandID::None : unit->cmdID;
}

CommandID InputMapConfigSO::InputKey2Command(engine::Key key) const {
  // Key::None is compared like any other key, so it finds the first binding without a key.
  const auto unit = std::ranges::find(mapUnits, key, &MapUnit::inputKey);
  return unit == mapUnits.end() ? CommandID::None : unit->cmdID;
}

engine::Key InputMapConfigSO::InputID2InputKey(InputID slot) const {
  const auto unit = std::ranges::find(mapUnits, slot, &MapUnit::inputID);
  // None therefore has two meanings: the slot has no binding, or its first binding has no key.
  return unit == mapUnits.end() ? engine::Key::None : unit->inputKey;
}

}  // namespace game
