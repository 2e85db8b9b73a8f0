/*
 * Describes the JSON of a theme's templates and offers two helpers for using it. RoomStyleSO is
 * the root, and names a style for each type of room; StyleForRoomTypeSO describes such a style.
 * load() takes a file through MapFile, logs its faults and returns a copy, while
 * getCurStyleSOByStyle indexes entries by size and stores pointers into the caller's list.
 */
#include "world/data/room_style.h"

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "world/data/map_file.h"

namespace game {

const engine::Fields& StyleForRoomTypeSO::fields() {
  using T = StyleForRoomTypeSO;
  static const engine::Fields list = engine::Fields::of<T>({
      {"floorTemplates", &T::floorTemplates, "floors"},
      {"cornerTemplatesForB", &T::cornerTemplatesForB,
       "north-west corners; every corner is authored as the south-west one"},
      {"cornerTemplatesForC", &T::cornerTemplatesForC, "south-east corners"},
      {"cornerTemplatesForA", &T::cornerTemplatesForA, "north-east and south-west corners"},
      {"airWallsForD", &T::airWallsForD, "closed walls in the west and north; their z points into the room"},
      {"airWallsForE", &T::airWallsForE, "closed walls in the east and south"},
      {"openAndCloseDoorTemplatesForD", &T::openAndCloseDoorTemplatesForD,
       "doors in the west and north; their z points into the room"},
      {"openAndCloseDoorTemplatesForE", &T::openAndCloseDoorTemplatesForE, "doors in the east and south"},
  });
  return list;
}

const engine::Fields& StyleForRoomTypeInfo::fields() {
  static const engine::Fields list = engine::Fields::of<StyleForRoomTypeInfo>({
      {"rType", &StyleForRoomTypeInfo::rType, "a type of room", {.required = true}},
      {"rTypeInfo", &StyleForRoomTypeInfo::rTypeInfo, "the name of its room type style", {.required = true}},
  });
  return list;
}

const engine::Fields& FloorDecoration::fields() {
  // The key is template, but that word is reserved in C++, so the member is called templateName.
  static const engine::Fields list = engine::Fields::of<FloorDecoration>({
      {"fType", &FloorDecoration::fType, "the kind"},
      {"template", &FloorDecoration::templateName, "its template", {.required = true}},
  });
  return list;
}

const engine::Fields& HighWall::fields() {
  static const engine::Fields list = engine::Fields::of<HighWall>({
      {"hType", &HighWall::hType, "the kind"},
      {"template", &HighWall::templateName, "its template", {.required = true}},
  });
  return list;
}

const engine::Fields& SizeForStyle::fields() {
  static const engine::Fields list = engine::Fields::of<SizeForStyle>({
      {"size", &SizeForStyle::size, "of the rooms", {.min = 1, .required = true}},
      {"floorTemplates", &SizeForStyle::floorTemplates, "floors"},
      {"cornerTemplates", &SizeForStyle::cornerTemplates, "corners, authored as the south-west one"},
  });
  return list;
}

// The map keeps pointers into list, so list must outlive it and must not grow or be reordered
// meanwhile. Calls may add to the same map, and then an entry from an earlier call wins over a
// later one.
void getCurStyleSOByStyle(std::map<std::pair<int, int>, const SizeForStyle*>& styles,
                          const std::vector<SizeForStyle>& list) {
  // try_emplace leaves an existing key alone and returns false in second. If entries 0 and 2 are
  // both 20 x 20, the map keeps the address of entry 0 and entry 2 is logged.
  for (const SizeForStyle& entry : list)
    if (!styles.try_emplace({entry.size.x, entry.size.y}, &entry).second)
      engine::logError("The style has the size {} x {} twice.", entry.size.x, entry.size.y);
}

const engine::Fields& RoomStyleSO::fields() {
  using T = RoomStyleSO;
  static const engine::Fields list = engine::Fields::of<T, EnvironmentStyle>({
      {"hallWayTemplate", &T::hallWayTemplate, "one piece of a hallway, which runs along z"},
      {"handRailTemplate", &T::handRailTemplate,
       "the rail on each side of such a piece; its z points to the middle"},
      {"floorDecorationTemplates", &T::floorDecorationTemplates, "a template for each kind of decoration"},
      {"highWallTemplates", &T::highWallTemplates, "a template for each kind of high wall"},
      {"rStyleRoomsInfos", &T::rStyleRoomsInfos, "the pieces of each type of room"},
  });
  return list;
}

RoomStyleSO RoomStyleSO::load(engine::Assets& assets, std::string_view name) {
  const auto* file = MapFile<RoomStyleSO>::load(assets, MapFile<RoomStyleSO>::pathOf(name));
  if (!file) {
    engine::logWarning("there is no room style {}", name);
    return {};
  }
  // MapFile only collects the faults while it reads, so they are logged here, before the findings
  // are left behind.
  file->findings.logAll();
  // This is a copy, which the caller may change without touching the shared asset.
  return file->record;
}

}  // namespace game
