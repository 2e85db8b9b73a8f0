/*
 * Turns names and ids into records and templates. A name becomes a path through MapFile's
 * pathOf(), and the file is loaded from the Assets given to the constructor. Most lookups hand a
 * missing file on to the caller as null, while the two shared records fall back to an empty one,
 * so their callers need no check.
 */
#include "world/rooms/room_utility.h"

#include <fmt/format.h>

#include "engine/scene/object.h"
#include "engine/scene/template.h"
#include "engine/scene/templates.h"
#include "world/data/level_scene_data.h"
#include "world/data/map_file.h"
#include "world/data/room_data.h"
#include "world/data/room_objects.h"
#include "world/data/room_style.h"

namespace game {
namespace {

template <class T>
const T* recordNamed(engine::Assets& assets, std::string_view name) {
  const MapFile<T>* file = MapFile<T>::load(assets, MapFile<T>::pathOf(name));
  // The pointer aims into the loaded file, so it is valid only as long as that file stays loaded.
  return file ? &file->record : nullptr;
}

template <class T>
const T& sharedRecord(engine::Assets& assets, std::string_view path) {
  // There is one empty record for each T. It is static because a reference to it leaves this
  // function.
  static const T empty;
  const MapFile<T>* file = MapFile<T>::load(assets, path);
  return file ? file->record : empty;
}

}  // namespace

const LevelSceneDataSO* RoomUtility::loadRoomsSO(std::string_view name) const {
  return recordNamed<LevelSceneDataSO>(assets_, name);
}

const LevelSceneDataSO* RoomUtility::loadRoomsSO(int id) const { return loadRoomsSO(fmt::format("Rooms_{}", id)); }

const RoomStyleSO* RoomUtility::loadStyleSO(std::string_view name) const {
  return recordNamed<RoomStyleSO>(assets_, name);
}

const StyleForRoomTypeSO* RoomUtility::loadRoomTypeStyleSO(std::string_view name) const {
  return recordNamed<StyleForRoomTypeSO>(assets_, name);
}

const RoomDataSO* RoomUtility::loadRoomDataSO(std::string_view name) const {
  return recordNamed<RoomDataSO>(assets_, name);
}

const PathDataSO* RoomUtility::loadPathSO(int id) const {
  // Id 3 loads the record named "path_3".
  return recordNamed<PathDataSO>(assets_, fmt::format("path_{}", id));
}

const FloorDecorationBaseInfoSO* RoomUtility::loadFloorDecorationBaseSO(std::string_view name) const {
  return recordNamed<FloorDecorationBaseInfoSO>(assets_, name);
}

const HighWallBaseInfoSO* RoomUtility::loadHighWallBaseSO(std::string_view name) const {
  return recordNamed<HighWallBaseInfoSO>(assets_, name);
}

const RoomObjSO& RoomUtility::LoadRoomObjSO() const { return sharedRecord<RoomObjSO>(assets_, RoomObjSO::path); }
const BaseInfoSO& RoomUtility::loadBaseInfoSO() const {
  return sharedRecord<BaseInfoSO>(assets_, BaseInfoSO::path());
}

const engine::Template* RoomUtility::findTemplate(std::string_view name) const {
  return templates_.find(templateBundle, name).get();
}

// The copy is made in the scene of its parent, so that an object and its parent never lie in
// different scenes.
engine::Object& RoomUtility::instantiate(std::string_view name, engine::Object& parent) const {
  return findTemplate(name)->copy(parent.scene(), &parent);
}

}  // namespace game
