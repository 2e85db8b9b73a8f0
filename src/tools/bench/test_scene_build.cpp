/*
 * Builds a level under a parent object in two ways. TestForSceneConfig generates a route, turns
 * each of its cells into a room and then joins neighbours by hallways, using the utility of the
 * game's own RoomManager. TestForSceneMgr creates a separate RoomsManager, hands it the level and
 * the style, and updates it each frame until it is hidden. Both load their data by name and build
 * nothing if a name or the parent is missing.
 */
#include "tools/bench/test_scene_build.h"

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "tools/host/workshop.h"
#include "world/data/find_entry.h"
#include "world/data/room_style.h"
#include "world/rooms/hall_ways_render.h"
#include "world/rooms/room_builder.h"
#include "world/rooms/rooms_manager.h"
#include "world/route/route_contents.h"

namespace game {
namespace {

// Tests the two separately, so that one attempt reports both missing names. The pointers are
// untyped because only their being null matters.
bool areThere(const void* level, const void* style, const std::string& levelName, const std::string& styleName) {
  if (!level) engine::logError("There is no level {}.", levelName);
  if (!style) engine::logError("There is no room style {}.", styleName);
  return level && style;
}

}  // namespace

// --- room by room

TestForSceneConfig::TestForSceneConfig() = default;
// Defined here because the header only declares RoomBuilder and HallWaysRender, and destroying the
// members needs the complete types.
TestForSceneConfig::~TestForSceneConfig() = default;

// Each pass looks at the children anew, so the loop relies on destroy() taking the child out of
// the list at once.
void TestForSceneConfig::ClearMapChildren() {
  while (MapParent && !MapParent->children().empty()) MapParent->children().back()->destroy();
}

// Drops the builders and hallways only. The objects under MapParent are removed by
// ClearMapChildren().
void TestForSceneConfig::ClearDatas() {
  rooms_.clear();
  hallways_.clear();
}

void TestForSceneConfig::RecreatePathAndRooms() {
  RoomUtility& utility = GameManager::Instance().RoomManager->utility;
  const LevelSceneDataSO* level = utility.loadRoomsSO(RoomSO);
  const RoomStyleSO* style = utility.loadStyleSO(CurstyleSO);
  // Checked before anything is cleared, so a wrong name leaves the previous level standing.
  if (!MapParent || !areThere(level, style, RoomSO, CurstyleSO)) return;
  ClearMapChildren();
  ClearDatas();
  // The seed must be set before levelRandom() is handed to the generator, or the route would not
  // come from the new seed.
  utility.CreateRandom(RoomUtility::freshSeed);
  const Route route = PathGenerator(level->pathData).generateMap(utility.levelRandom());
  const int count = static_cast<int>(route.size());
  for (int i = 0; i < count; ++i) {
    const auto at = static_cast<std::size_t>(i);
    RoomPlace place;
    place.cell = route[at].coordinate;
    // Offsets from this cell to its neighbours on the route. For the cells (0,0), (1,0), (1,1),
    // the middle room gets toLast (-1,0) and toNext (0,1). The first room has no toLast set and
    // the last no toNext.
    if (i > 0) place.toLast = route[at - 1].coordinate - place.cell;
    if (i + 1 < count) place.toNext = route[at + 1].coordinate - place.cell;
    const RoomType type = roomTypeAt(*level, i, count);
    const AllTypeRooms* contents = findEntry(level->allRooms, &AllTypeRooms::type, type);
    const RoomDataSO* layout = contents ? utility.loadRoomDataSO(contents->room) : nullptr;
    const auto* look = findEntry(style->rStyleRoomsInfos, &StyleForRoomTypeInfo::rType, type);
    const StyleForRoomTypeSO* pieces = look ? utility.loadRoomTypeStyleSO(look->rTypeInfo) : nullptr;
    // Ends the whole build. The rooms made so far remain, but no hallways are added.
    if (!layout || !pieces)
      return engine::logError("Room {} of the level {} has no layout or style.", i + 1, RoomSO);
    RoomBuilder& room = *rooms_.emplace_back(std::make_unique<RoomBuilder>(utility, place));
    room.setRoom(*layout, *pieces, *style, level->cellSize);
    room.createRoom(*MapParent.get());
    room.createAirWall();
    room.createDoor();
  }
  // Starts at 1 because each hallway joins a room to the one before it, so five rooms get four
  // hallways. All rooms exist by then.
  for (std::size_t i = 1; i < rooms_.size(); ++i)
    hallways_.emplace_back(*level, *rooms_[i - 1], *rooms_[i]).createHallWay(utility, *style, *MapParent.get());
}

const engine::Fields& TestForSceneConfig::fields() {
  using T = TestForSceneConfig;
  static const engine::Fields list = engine::Fields::of<T>({
      {"MapParent", &T::MapParent, "the parent of the rooms"},
      {"RoomSO", &T::RoomSO, "the level"},
      {"CurstyleSO", &T::CurstyleSO, "the room style"},
  });
  return list;
}

std::span<const engine::Operation> TestForSceneConfig::operations() {
  using T = TestForSceneConfig;
  static constexpr engine::Operation list[] = {{"RecreatePathAndRooms", engine::call<&T::RecreatePathAndRooms>},
                                               {"ClearMapChildren", engine::call<&T::ClearMapChildren>}};
  return list;
}

// --- by a manager

TestForSceneMgr::TestForSceneMgr() = default;
TestForSceneMgr::~TestForSceneMgr() = default;

void TestForSceneMgr::firstFrame() {
  engine::Engine& engine = Workshop::Instance().engine;
  // Created before the names are checked, since its utility loads them. After a failed check it
  // therefore still exists, and frame() goes on updating it.
  roomsManager_ = std::make_unique<RoomsManager>(engine.scene, engine.assets, engine.templates);
  const LevelSceneDataSO* level = roomsManager_->utility.loadRoomsSO(roomsSO);
  const RoomStyleSO* style = roomsManager_->utility.loadStyleSO(curStyleSO);
  if (!mapParent || !areThere(level, style, roomsSO, curStyleSO)) return;
  roomsManager_->setMapRenderInfo(*mapParent.get());
  roomsManager_->utility.CreateRandom(RoomUtility::freshSeed);
  roomsManager_->createLevelRooms({.data = level, .style = style});
}

void TestForSceneMgr::frame() {
  if (roomsManager_) roomsManager_->Update();
}

// Destroys the manager, after which frame() does nothing.
void TestForSceneMgr::hidden() { roomsManager_.reset(); }

const engine::Fields& TestForSceneMgr::fields() {
  using T = TestForSceneMgr;
  static const engine::Fields list = engine::Fields::of<T>({
      {"mapParent", &T::mapParent, "the parent of the rooms"},
      {"curStyleSO", &T::curStyleSO, "the room style"},
      {"roomsSO", &T::roomsSO, "the level"},
  });
  return list;
}

}  // namespace game
