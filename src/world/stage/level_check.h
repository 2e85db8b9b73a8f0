// Finds everything that would keep a level from being built, whatever its seed. The stage runs it before it builds
// a level, so the builders can rely on their data. The content check runs it for every row of ResChapter.
#pragma once

#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/field_type.h"

namespace game {

class RoomUtility;
struct BaseInfoSO;
struct LevelSceneDataSO;
struct PathDataSO;
struct ResMonsterConfig;
struct RoomBaseInfo;
struct RoomDataSO;
struct RoomObjSO;
struct RoomStyleSO;
struct StyleForRoomTypeSO;
struct TriggerAssets;

class LevelCheck {
 public:
  LevelCheck(const RoomUtility& utility, const TriggerAssets& triggers) : utility_(utility), triggers_(triggers) {}

  struct Subject {
    std::string_view roomSO, themeSO;  // the names of the level's file and of its style
    const ResMonsterConfig& monsters;
    int firstLevel, lastLevel;
  };
  void checkLevel(const Subject& subject);
  void checkFiles();  // checks each file by itself, even if no level uses it

  std::vector<std::string> faults;  // without repetitions
  // What the files name besides triggers, such as rows and sprites. A level can be built without those.
  std::vector<engine::Findings::Reference> references;

 private:
  template <class T>
  const T* open(const std::string& path);  // checks a file by itself the first time; null if it can't be read
  template <class T>
  const T* openNamed(std::string_view name, std::string_view user);  // `user` is the file that names it
  template <class T>
  void openFolder();
  void openSharedFiles();

  // --- files by themselves ---
  void check(const std::string& path, const LevelSceneDataSO& level);
  void check(const std::string& path, const RoomDataSO& layout);
  void check(const std::string& path, const RoomStyleSO& style);
  void check(const std::string& path, const StyleForRoomTypeSO& pieces);
  void check(const std::string& path, const BaseInfoSO& footprints);
  void check(const std::string& path, const RoomObjSO& objects);
  template <class Entry, class Key>
  void needDistinct(std::string_view path, std::string_view list, const std::vector<Entry>& entries,
                    Key Entry::*key);
  void needTemplate(std::string_view path, std::string_view name);

  // --- files together ---
  std::set<int> checkRoutes(std::string_view path, const PathDataSO& pathData);  // returns their lengths
  void checkDoorsOf(std::string_view path, const RoomBaseInfo& contents, int position, int roomCount);
  void checkLayout(std::string_view name, std::string_view level, const RoomStyleSO& style,
                   const Subject& subject);
  void checkStandardAreas();

  void add(std::string_view where, std::string_view what);
  void add(const engine::Findings& findings);

  const RoomUtility& utility_;
  const TriggerAssets& triggers_;
  std::set<std::string> opened_;
};

}  // namespace game
