// What every part of a level is built from: the files, the templates and the level's random source. Owned by the
// RoomsManager.
//
// The order of the draws from levelRandom() is a contract, because an interrupted run is rebuilt from its seed:
// the route, then room by room its refresh point, pieces, interactable and triggers. Building draws nothing.
#pragma once

#include <string_view>

#include "framework/util/jv_random.h"

namespace engine {
class Assets;
class Object;
class Template;
class Templates;
}  // namespace engine

namespace game {

struct BaseInfoSO;
struct FloorDecorationBaseInfoSO;
struct HighWallBaseInfoSO;
struct LevelSceneDataSO;
struct PathDataSO;
struct RoomDataSO;
struct RoomObjSO;
struct RoomStyleSO;
struct StyleForRoomTypeSO;

class RoomUtility {
 public:
  static constexpr std::string_view templateBundle = "common";
  static constexpr int freshSeed = -1;

  RoomUtility(engine::Assets& assets, engine::Templates& templates) : assets_(assets), templates_(templates) {}

  void CreateRandom(int seed) { levelRandom_ = seed == freshSeed ? JVRandom() : JVRandom(seed); }
  void AgainstRandom() { levelRandom_ = JVRandom(levelRandom_.seed()); }  // the same sequence again
  JVRandom& levelRandom() { return levelRandom_; }

  // These return null for a missing file. Records stay valid until the game ends.
  const LevelSceneDataSO* loadRoomsSO(std::string_view name) const;
  const LevelSceneDataSO* loadRoomsSO(int id) const;  // the level "Rooms_" + id
  const RoomStyleSO* loadStyleSO(std::string_view name) const;
  const StyleForRoomTypeSO* loadRoomTypeStyleSO(std::string_view name) const;
  const RoomDataSO* loadRoomDataSO(std::string_view name) const;

  // The same for records that are files of their own, instead of lying in a level or in BaseInfoSO.
  const PathDataSO* loadPathSO(int id) const;
  const FloorDecorationBaseInfoSO* loadFloorDecorationBaseSO(std::string_view name) const;
  const HighWallBaseInfoSO* loadHighWallBaseSO(std::string_view name) const;

  // These return an empty record for a missing file.
  const RoomObjSO& LoadRoomObjSO() const;
  const BaseInfoSO& loadBaseInfoSO() const;

  const engine::Template* findTemplate(std::string_view name) const;                 // null if it is missing
  engine::Object& instantiate(std::string_view name, engine::Object& parent) const;  // the template must exist

  engine::Assets& assets() const { return assets_; }

 private:
  engine::Assets& assets_;
  engine::Templates& templates_;
  JVRandom levelRandom_{0};
};

}  // namespace game
