// The tables that define a run: chapters and their levels, monster scaling, and each level's monsters, layouts and
// themes.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "framework/tables/table.h"

namespace game {

// A chapter has several rows. Rows that cover the same level are chosen at random, by weight.
struct ResChapter {
  static constexpr std::string_view table = "ResChapter";
  static const engine::Fields& fields();

  int index = 0;
  int chapter = 0;
  std::string chapterName;
  int themeID = 0;
  std::vector<int> levelIDs = {0, 0};  // the first and the last level
  int monsterConfigID = 0, roomConfigID = 0;
  int randomWeight = 1;
  int power = 0;
  int levelAdjID = 0;
  std::string backIcon, monsterIcon;
};
using ResChapterSO = Table<ResChapter, &ResChapter::chapter>;

// The drop and reward lists are in the order of column::fourAmounts.
struct ResChapterMonsterAdj {
  static constexpr std::string_view table = "ResChapterMonsterAdj";
  static const engine::Fields& fields();

  int id = 0;
  float hp = 1, atk = 1, def = 1;
  std::vector<float> drop = {1, 1, 1, 1};
  std::vector<int> completeReward = {0, 0, 0, 0}, processReward = {0, 0, 0, 0};
  std::string bgm;
  int ADGold = 0, ADStone = 0;
  int monsterRefreshMode = 2;
};
using ResChapterMonsterAdjSO = Table<ResChapterMonsterAdj, &ResChapterMonsterAdj::id>;

struct ResLevelMonsterAdj {
  static constexpr std::string_view table = "ResLevelMonsterAdj";
  static const engine::Fields& fields();

  int id = 0;
  int configID = 0;
  float hp = 1, atk = 1;
  std::vector<float> drop = {1, 1, 1, 1};
  int index = 0;
};
using ResLevelMonsterAdjSO = Table<ResLevelMonsterAdj, &ResLevelMonsterAdj::id, &ResLevelMonsterAdj::configID>;

struct ResRoomMonsterAdj {
  static constexpr std::string_view table = "ResRoomMonsterAdj";
  static const engine::Fields& fields();

  int id = 0;
  float hp = 1, atk = 1;
  std::vector<float> drop = {1, 1, 1, 1};
};
using ResRoomMonsterAdjSO = Table<ResRoomMonsterAdj, &ResRoomMonsterAdj::id>;

// Rooms refer to monster slots. This row assigns an actor to each slot.
struct ResMonsterConfig {
  static constexpr std::string_view table = "ResMonsterConfig";
  static const engine::Fields& fields();

  int id = 0;
  int monsterID1 = 0, monsterID2 = 0, monsterID3 = 0, monsterID4 = 0, monsterID5 = 0, monsterID6 = 0;
  int monsterID7 = 0, monsterID8 = 0, monsterID9 = 0, monsterID10 = 0, monsterID11 = 0, monsterID12 = 0;
  int monsterID13 = 0, monsterID14 = 0, monsterID15 = 0, monsterID16 = 0, monsterID17 = 0, monsterID18 = 0;
  int bossID = 0, bigBossID = 0;
  int monsterID19 = 0, monsterID20 = 0, monsterID21 = 0, monsterID22 = 0, monsterID23 = 0;
  int monsterID24 = 0, monsterID25 = 0, monsterID26 = 0, monsterID27 = 0, monsterID28 = 0;

  // Returns all actor ids in column order, which is also the slot order.
  std::array<int, 30> slots() const;
};
using ResMonsterConfigSO = Table<ResMonsterConfig, &ResMonsterConfig::id>;

struct ResRoomConfig {
  static constexpr std::string_view table = "ResRoomConfig";
  static const engine::Fields& fields();

  int id = 0;
  std::string roomSO;
};
using ResRoomConfigSO = Table<ResRoomConfig, &ResRoomConfig::id>;

struct ResThemeConfig {
  static constexpr std::string_view table = "ResThemeConfig";
  static const engine::Fields& fields();

  int id = 0;
  std::string themeName;
  std::string themeSO;
};
using ResThemeConfigSO = Table<ResThemeConfig, &ResThemeConfig::id>;

}  // namespace game
