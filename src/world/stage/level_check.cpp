/*
 * Collects the faults that keep levels from being built, first in single files and then in the
 * combination of level, style, monsters and layouts that a subject names. A map file is checked
 * through open, which does so on its first use and afterwards only hands out the record, so
 * checkFiles and checkLevel can run in either order without checking a file twice. Faults gather
 * in one list without repetitions. Most checks go on after a fault, so one run can show several.
 */
#include "world/stage/level_check.h"

#include <fmt/format.h>

#include <algorithm>

#include "framework/tables/rows/chapter_tables.h"
#include "world/data/find_entry.h"
#include "world/data/map_file.h"
#include "world/data/room_data.h"
#include "world/data/room_objects.h"
#include "world/data/room_style.h"
#include "world/rooms/room_geometry.h"
#include "world/rooms/room_utility.h"
#include "world/route/path_generator.h"
#include "world/route/route_contents.h"

namespace game {
namespace {

std::string textOf(int number) { return std::to_string(number); }
std::string textOf(Cell cell) { return fmt::format("[{}, {}]", cell.x, cell.y); }
template <class Enum>
std::string_view textOf(Enum value) {
  // The value is the index of its name, so the names must stand in the order of the enum, counted
  // from 0.
  return engine::EnumNames<Enum>::names[static_cast<std::size_t>(value)];
}

}  // namespace

void LevelCheck::add(std::string_view where, std::string_view what) {
  std::string fault = fmt::format("{}: {}", where, what);
  if (std::ranges::find(faults, fault) == faults.end()) faults.push_back(std::move(fault));
}

void LevelCheck::add(const engine::Findings& findings) {
  for (const auto& entry : findings.entries()) add(entry.where, entry.what);
  // Only the kinds that TriggerAssets holds can be looked up here. Other references are kept in
  // the member list, unresolved.
  for (const auto& reference : findings.references)
    if (!TriggerAssets::holdsKind(reference.kind))
      references.push_back(reference);
    else if (!triggers_.has(reference.kind, reference.name))
      add(reference.where, fmt::format("there is no {} {}", reference.kind, reference.name));
}

// --- files by themselves

template <class T>
const T* LevelCheck::open(const std::string& path) {
  const MapFile<T>* file = MapFile<T>::load(utility_.assets(), path);
  if (!file) {
    add(path, "can't be read");
    return nullptr;
  }
  // insert tells whether the path is new, so the findings and the check run once however many
  // levels share the file.
  if (opened_.insert(path).second) {
    add(file->findings);
    check(path, file->record);
  }
  return &file->record;
}

template <class T>
const T* LevelCheck::openNamed(std::string_view name, std::string_view user) {
  const std::string path = MapFile<T>::pathOf(name);
  if (MapFile<T>::load(utility_.assets(), path)) return open<T>(path);
  // A wrong name is charged to the file that uses it, not to the path it would lead to.
  add(user, fmt::format("names {}, which can't be read", name));
  return nullptr;
}

template <class T>
void LevelCheck::openFolder() {
  for (const std::string& path : utility_.assets().list(engine::Assets::builtin, T::folder))
    if (path != BaseInfoSO::path()) open<T>(path);  // That one lies among the layouts.
}

// A game whose rooms have no decorations or objects doesn't need these.
void LevelCheck::openSharedFiles() {
  const auto exists = [this](std::string_view path) {
    return utility_.assets().read(engine::Assets::builtin, path);
  };
  // An absent file is passed over, but one that exists and can't be loaded is a fault.
  if (exists(BaseInfoSO::path())) open<BaseInfoSO>(BaseInfoSO::path());
  if (exists(RoomObjSO::path)) open<RoomObjSO>(std::string(RoomObjSO::path));
}

void LevelCheck::checkFiles() {
  openFolder<LevelSceneDataSO>();
  openFolder<RoomDataSO>();
  openFolder<RoomStyleSO>();
  openFolder<StyleForRoomTypeSO>();
  openSharedFiles();
}

template <class Entry, class Key>
void LevelCheck::needDistinct(std::string_view path, std::string_view list, const std::vector<Entry>& entries,
                              Key Entry::*key) {
  // Compares addresses: an entry is a repeat if the search for its key stops at an earlier one.
  // Three equal keys give two hits but one fault, because add drops the second.
  for (const Entry& entry : entries)
    if (findEntry(entries, key, entry.*key) != &entry)
      add(path, fmt::format("{} has {} twice", list, textOf(entry.*key)));
}

void LevelCheck::needTemplate(std::string_view path, std::string_view name) {
  if (!utility_.findTemplate(name)) add(path, fmt::format("there is no template \"{}\"", name));
}

void LevelCheck::check(const std::string& path, const LevelSceneDataSO& level) {
  needDistinct(path, "allRooms", level.allRooms, &AllTypeRooms::type);
  needDistinct(path, "specialRooms", level.specialRooms, &GiventRoomInfo::index);
  // The set spans all modifications, since roomContentsAt takes the first that names the room and
  // ignores later ones. A cell is level and room number, so [2, 3] is the third room of level 2.
  std::set<std::pair<int, int>> modified;
  for (const ModifyInfoForRoom& modification : level.modifyRoomInfos)
    for (const Cell room : modification.modifyRooms)
      if (!modified.emplace(room.x, room.y).second)
        add(path, fmt::format("modifyRooms has {} twice", textOf(room)));
}

void LevelCheck::check(const std::string& path, const RoomDataSO& layout) {
  if (layout.floorDecorations.empty()) add(path, "floorDecorations is empty");
  if (layout.highWalls.empty()) add(path, "highWalls is empty");
  // A plan without batches passes, as only the list itself must hold something.
  if (layout.monsterRefreshPoints.empty()) add(path, "monsterRefreshPoints is empty");
}

void LevelCheck::check(const std::string& path, const RoomStyleSO& style) {
  add(checkEnvironment(utility_.assets(), style.environmentTemplate));
  needDistinct(path, "floorDecorationTemplates", style.floorDecorationTemplates, &FloorDecoration::fType);
  needDistinct(path, "highWallTemplates", style.highWallTemplates, &HighWall::hType);
  needDistinct(path, "rStyleRoomsInfos", style.rStyleRoomsInfos, &StyleForRoomTypeInfo::rType);
  for (const FloorDecoration& kind : style.floorDecorationTemplates) needTemplate(path, kind.templateName);
  for (const HighWall& kind : style.highWallTemplates) needTemplate(path, kind.templateName);
  for (const StyleForRoomTypeInfo& type : style.rStyleRoomsInfos)
    openNamed<StyleForRoomTypeSO>(type.rTypeInfo, path);
}

// Each of its fields is a list of candidates.
void LevelCheck::check(const std::string& path, const StyleForRoomTypeSO& pieces) {
  // Goes through the registered fields, so a list added there is checked too. The cast below holds
  // only as long as each field is a Templates.
  for (const engine::Field& field : StyleForRoomTypeSO::fields()) {
    const auto& candidates = *static_cast<const StyleForRoomTypeSO::Templates*>(field.of(&pieces));
    if (candidates.empty()) add(path, fmt::format("{} is empty", field.name));
    for (const std::string& name : candidates) needTemplate(path, name);
  }
}

void LevelCheck::check(const std::string& path, const BaseInfoSO& footprints) {
  // The names are bound by the order of the members, so swapping those in BaseInfoSO would break
  // this.
  const auto& [decorations, highWalls] = footprints;
  needDistinct(path, "floorDecorationInfoSO", decorations.baseInfos, &FloorDecorationBaseInfo::fType);
  needDistinct(path, "highWallInfoSO", highWalls.baseInfos, &HighWallBaseInfo::hType);
}

void LevelCheck::check(const std::string& path, const RoomObjSO& objects) {
  needDistinct(path, "infos", objects.infos, &RoomObjInfo::objID);
  // An object may do without a template, so an empty name is no fault.
  for (const RoomObjInfo& info : objects.infos)
    if (!info.objTemplate.empty()) needTemplate(path, info.objTemplate);
}

// --- files together

void LevelCheck::checkLevel(const Subject& subject) {
  const std::string path = MapFile<LevelSceneDataSO>::pathOf(subject.roomSO);
  const std::string stylePath = MapFile<RoomStyleSO>::pathOf(subject.themeSO);
  // Both are opened before either is tested, so a bad level doesn't hide a bad style.
  const auto* data = open<LevelSceneDataSO>(path);
  const auto* style = open<RoomStyleSO>(stylePath);
  if (!data || !style) return;
  openSharedFiles();
  checkStandardAreas();
  needTemplate(stylePath, style->hallWayTemplate);
  needTemplate(stylePath, style->handRailTemplate);

  // Gathers the names first, so a layout used in many rooms is checked once for this subject.
  std::set<std::string> layouts;
  for (const int roomCount : checkRoutes(path, data->pathData))
    for (int position = 0; position < roomCount; ++position) {
      const RoomType type = roomTypeAt(*data, position, roomCount);
      if (!findEntry(style->rStyleRoomsInfos, &StyleForRoomTypeInfo::rType, type))
        add(stylePath, fmt::format("rStyleRoomsInfos lacks {}", textOf(type)));
      // The type doesn't depend on the level, but modifications do, so the contents are looked up
      // for each level, the last included.
      for (int level = subject.firstLevel; level <= subject.lastLevel; ++level)
        if (const RoomBaseInfo* contents = roomContentsAt(*data, level, position, type)) {
          checkDoorsOf(path, *contents, position, roomCount);
          layouts.insert(contents->room);
        } else {
          add(path, fmt::format("allRooms lacks {}", textOf(type)));
        }
    }
  for (const std::string& name : layouts) checkLayout(name, path, *style, subject);
}

std::set<int> LevelCheck::checkRoutes(std::string_view path, const PathDataSO& pathData) {
  if (pathData.startRoomsCoordinates.empty()) add(path, "startRoomsCoordinates is empty");
  if (pathData.endRoomsCoordinates.empty()) add(path, "endRoomsCoordinates is empty");
  std::set<int> lengths;
  // Each pair of start and end needs a route of its own, even if other pairs have one. Without any
  // route the set stays empty, and checkLevel has no rooms to look at.
  for (const Cell start : pathData.startRoomsCoordinates)
    for (const Cell end : pathData.endRoomsCoordinates) {
      const std::vector<Route> routes = PathGenerator(pathData).searchPath(start, end);
      if (routes.empty()) add(path, fmt::format("there is no route from {} to {}", textOf(start), textOf(end)));
      for (const Route& route : routes) lengths.insert(static_cast<int>(route.size()));
    }
  return lengths;
}

// An interactable beside a door that the room lacks would end up at the world's origin.
void LevelCheck::checkDoorsOf(std::string_view path, const RoomBaseInfo& contents, int position, int roomCount) {
  // The first room has no entrance and the last no exit. In a route of 5 rooms, an Exit is a fault
  // at position 4, reported as room 5.
  const auto needDoor = [&](const InteractableObjInfo& info) {
    if ((info.rpType == RelativePosInRoomType::Entrance && position == 0) ||
        (info.rpType == RelativePosInRoomType::Exit && position == roomCount - 1))
      add(path,
          fmt::format("room {} has no {} for interactable {}", position + 1, textOf(info.rpType), info.interID));
  };
  for (const InteractableObjInfo& info : contents.usualInteractableObjInfo) needDoor(info);
  for (const WeightInteractableObjInfo& weighted : contents.weightInteractableObjInfo) needDoor(weighted.info);
}

void LevelCheck::checkLayout(std::string_view name, std::string_view level, const RoomStyleSO& style,
                             const Subject& subject) {
  const auto* layout = openNamed<RoomDataSO>(name, level);
  if (!layout) return;
  const std::string path = MapFile<RoomDataSO>::pathOf(name);
  const auto need = [&](bool isThere, std::string_view owner, std::string_view what, auto kind) {
    if (!isThere) add(path, fmt::format("{} has no {} {}", owner, what, textOf(kind)));
  };
  const auto& [decorations, highWalls] = utility_.loadBaseInfoSO();
  // A kind needs both a template in the style and a footprint in BaseInfoSO. Either can be missing
  // alone, so each is reported by itself.
  for (const FloorDecorationSO& set : layout->floorDecorations)
    for (const auto& [kind, pos] : set.decorations) {
      need(findEntry(style.floorDecorationTemplates, &FloorDecoration::fType, kind), subject.themeSO, "decoration",
           kind);
      need(findEntry(decorations.baseInfos, &FloorDecorationBaseInfo::fType, kind), "BaseInfoSO", "decoration",
           kind);
    }
  for (const HighWallSO& set : layout->highWalls)
    for (const auto& [kind, pos] : set.walls) {
      need(findEntry(style.highWallTemplates, &HighWall::hType, kind), subject.themeSO, "high wall", kind);
      need(findEntry(highWalls.baseInfos, &HighWallBaseInfo::hType, kind), "BaseInfoSO", "high wall", kind);
    }

  // mType is the index of a slot, and a slot of 0 means that the row names no actor for this
  // monster type.
  const auto actors = subject.monsters.slots();
  const std::string row = fmt::format("{} {}", ResMonsterConfig::table, subject.monsters.id);
  for (const MonsterRefreshPointSO& plan : layout->monsterRefreshPoints)
    for (const MonsterBatchInfo& batch : plan.mInfos)
      for (const MonsterInfo& monster : batch.monsters)
        need(actors[static_cast<std::size_t>(monster.mType)] != 0, row, "actor for", monster.mType);
}

void LevelCheck::checkStandardAreas() {
  for (const std::string_view name :
       {StandardArea::start, StandardArea::corridor, StandardArea::hallwayStart, StandardArea::hallwayOut}) {
    // These names are fixed in the code, so the areas must exist whatever the level's data says.
    // The comparison with end comes first, because a shape can only be read from an area that was
    // found.
    const auto area = triggers_.areas.find(name);
    if (area == triggers_.areas.end() || area->second.aType != TriggerAreaType::Rect)
      add(TriggerAreaSO::folder, fmt::format("needs a rectangle {}", name));
  }
}

}  // namespace game
