/*
 * Turns a set of height types into a list of names and back, and picks the set for a display
 * filter. The set's field type binds both conversions and has the single height type as its entry.
 * MapConfigSO's field table ties four such sets to their keys.
 */
#include "entities/navigation/map_config.h"
#include "engine/data/fields.h"

namespace engine {

struct HeightTypesField {
  static bool read(game::HeightTypes& types, Value from, const FieldRule& rule, std::string_view field,
                   Findings& findings) {
    std::vector<game::HeightType> list;
    if (!fieldType<decltype(list)>().read(&list, from, rule, field, findings)) return false;
    // The set is emptied only after the whole list was read, so a failed read leaves the old one
    // as it was, and a good one drops defaults such as Normal.
    types = {};
    for (const game::HeightType type : list) types.add(type);
    return true;
  }
  static void write(const game::HeightTypes& types, JsonWriter& to) {
    using enum game::HeightType;
    to.beginList();
    // The names come out in this order, whatever order they were read in. A height type that isn't
    // listed here would be lost on writing.
    for (const game::HeightType type : {Normal, Land, ShortWall, HighWall, Edge, Cliff})
      if (types.has(type)) fieldType<game::HeightType>().write(&type, to);
    to.endList();
  }
};
constinit const FieldType FieldKind<game::HeightTypes>::type = [] {
  FieldType list = plainType<game::HeightTypes, HeightTypesField::read, HeightTypesField::write>("list");
  list.entry = &FieldKind<game::HeightType>::type;
  return list;
}();

}  // namespace engine

namespace game {

const engine::Fields& MapConfigSO::fields() {
  static const engine::Fields list = engine::Fields::of<MapConfigSO>({
      {"NormalWalkFilter", &MapConfigSO::NormalWalkFilter, "the height types open to walking and pathfinding"},
      {"RollFilter", &MapConfigSO::RollFilter, "the height types open to rolling"},
      {"FlashFilter", &MapConfigSO::FlashFilter, "the height types open to flashing (teleporting)"},
      {"FlyFilter", &MapConfigSO::FlyFilter, "the height types open to flying"},
  });
  return list;
}

HeightTypes MapConfigSO::GetDisplayFilter(DisplayFilter displayFilter) const {
  switch (displayFilter) {
    case DisplayFilter::RollFilter:
      return RollFilter;
    case DisplayFilter::FlashFilter:
      return FlashFilter;
    case DisplayFilter::FlyFilter:
      return FlyFilter;
    // Any other value counts as walking.
    default:
      return NormalWalkFilter;
  }
}

}  // namespace game
