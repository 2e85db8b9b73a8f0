#include "framework/tables/rows/chapter_tables.h"

#include "engine/data/fields.h"
#include "framework/tables/columns.h"

namespace game {

const engine::Fields& ResChapter::fields() {
  using R = ResChapter;
  static constexpr engine::FieldRule card{.refersTo = "sprite:Slot/LevelChoose/"};
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"chapter", &R::chapter, "the chapter's number; 0 is the first run of a new player", column::key},
      {"chapterName", &R::chapterName, "shown on the chapter's card"},
      {"themeID", &R::themeID, "the style of its rooms", {.refersTo = "ResThemeConfig"}},
      {"levelIDs",
       &R::levelIDs,
       "[first, last] level that this row is for",
       {.min = 1, .count = 2, .required = true}},
      {"monsterConfigID", &R::monsterConfigID, "its monsters", {.refersTo = "ResMonsterConfig"}},
      {"roomConfigID", &R::roomConfigID, "the layouts of its levels", {.refersTo = "ResRoomConfig"}},
      {"randomWeight", &R::randomWeight, "its weight among the rows for the same level", {.min = 0}},
      {"power", &R::power, "the recommended power rating, shown on the chapter's card", {.min = 0}},
      {"levelAdjID", &R::levelAdjID, "monster scaling per level: a configID of ResLevelMonsterAdj"},
      {"backIcon", &R::backIcon, "the background sprite of the chapter's card", card},
      {"monsterIcon", &R::monsterIcon, "the monster sprite on the chapter's card", card},
  });
  return list;
}

const engine::Fields& ResChapterMonsterAdj::fields() {
  using R = ResChapterMonsterAdj;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key: the chapter; the row after the last one is for advertisements", column::key},
      {"hp", &R::hp, "monster HP multiplier", {.min = 0}},
      {"atk", &R::atk, "monster attack multiplier", {.min = 0}},
      {"def", &R::def, "monster defence multiplier", {.min = 0}},
      {"drop", &R::drop, "drop multipliers: gold, emblems, primal horns, sword horns", column::fourAmounts},
      {"completeReward", &R::completeReward, "first-victory reward, in the same order", column::fourAmounts},
      {"processReward", &R::processReward, "reward after every run, in the same order", column::fourAmounts},
      {"bgm", &R::bgm, "the chapter's music", column::sound},
      {"ADGold", &R::ADGold, "gold for watching an advertisement", {.min = 0}},
      {"ADStone", &R::ADStone, "emblems for watching an advertisement", {.min = 0}},
      {"monsterRefreshMode",
       &R::monsterRefreshMode,
       "1: triggers spawn each batch of monsters; 2: a timer does",
       {.min = 1, .max = 2}},
  });
  return list;
}

const engine::Fields& ResLevelMonsterAdj::fields() {
  using R = ResLevelMonsterAdj;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key: the level", column::key},
      {"configID", &R::configID, "the second part of the key: a chapter's levelAdjID", column::key},
      {"hp", &R::hp, "monster HP multiplier", {.min = 0}},
      {"atk", &R::atk, "monster attack multiplier", {.min = 0}},
      {"drop", &R::drop, "drop multipliers: gold, emblems, primal horns, sword horns", column::fourAmounts},
      {"index", &R::index, "a row number for authors"},
  });
  return list;
}

const engine::Fields& ResRoomMonsterAdj::fields() {
  using R = ResRoomMonsterAdj;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key: the room's number in its level, from 1", column::key},
      {"hp", &R::hp, "monster HP multiplier", {.min = 0}},
      {"atk", &R::atk, "monster attack multiplier", {.min = 0}},
      {"drop", &R::drop, "drop multipliers: gold, emblems, primal horns, sword horns", column::fourAmounts},
  });
  return list;
}

const engine::Fields& ResMonsterConfig::fields() {
  using R = ResMonsterConfig;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"monsterID1", &R::monsterID1, "the actor for slot MonsterType1", column::actor},
      {"monsterID2", &R::monsterID2, "the actor for slot MonsterType2", column::actor},
      {"monsterID3", &R::monsterID3, "the actor for slot MonsterType3", column::actor},
      {"monsterID4", &R::monsterID4, "the actor for slot MonsterType4", column::actor},
      {"monsterID5", &R::monsterID5, "the actor for slot MonsterType5", column::actor},
      {"monsterID6", &R::monsterID6, "the actor for slot MonsterType6", column::actor},
      {"monsterID7", &R::monsterID7, "the actor for slot MonsterType7", column::actor},
      {"monsterID8", &R::monsterID8, "the actor for slot MonsterType8", column::actor},
      {"monsterID9", &R::monsterID9, "the actor for slot MonsterType9", column::actor},
      {"monsterID10", &R::monsterID10, "the actor for slot MonsterType10", column::actor},
      {"monsterID11", &R::monsterID11, "the actor for slot MonsterType11", column::actor},
      {"monsterID12", &R::monsterID12, "the actor for slot MonsterType12", column::actor},
      {"monsterID13", &R::monsterID13, "the actor for slot MonsterType13", column::actor},
      {"monsterID14", &R::monsterID14, "the actor for slot MonsterType14", column::actor},
      {"monsterID15", &R::monsterID15, "the actor for slot MonsterType15", column::actor},
      {"monsterID16", &R::monsterID16, "the actor for slot MonsterType16", column::actor},
      {"monsterID17", &R::monsterID17, "the actor for slot MonsterType17", column::actor},
      {"monsterID18", &R::monsterID18, "the actor for slot MonsterType18", column::actor},
      {"bossID", &R::bossID, "the actor for slot Boss", column::actor},
      {"bigBossID", &R::bigBossID, "the actor for slot BigBoss", column::actor},
      {"monsterID19", &R::monsterID19, "the actor for slot MonsterType19", column::actor},
      {"monsterID20", &R::monsterID20, "the actor for slot MonsterType20", column::actor},
      {"monsterID21", &R::monsterID21, "the actor for slot MonsterType21", column::actor},
      {"monsterID22", &R::monsterID22, "the actor for slot MonsterType22", column::actor},
      {"monsterID23", &R::monsterID23, "the actor for slot MonsterType23", column::actor},
      {"monsterID24", &R::monsterID24, "the actor for slot MonsterType24", column::actor},
      {"monsterID25", &R::monsterID25, "the actor for slot MonsterType25", column::actor},
      {"monsterID26", &R::monsterID26, "the actor for slot MonsterType26", column::actor},
      {"monsterID27", &R::monsterID27, "the actor for slot MonsterType27", column::actor},
      {"monsterID28", &R::monsterID28, "the actor for slot MonsterType28", column::actor},
  });
  return list;
}

std::array<int, 30> ResMonsterConfig::slots() const {
  return {monsterID1,  monsterID2,  monsterID3,  monsterID4,  monsterID5,  monsterID6,  monsterID7,  monsterID8,
          monsterID9,  monsterID10, monsterID11, monsterID12, monsterID13, monsterID14, monsterID15, monsterID16,
          monsterID17, monsterID18, bossID,      bigBossID,   monsterID19, monsterID20, monsterID21, monsterID22,
          monsterID23, monsterID24, monsterID25, monsterID26, monsterID27, monsterID28};
}

const engine::Fields& ResRoomConfig::fields() {
  using R = ResRoomConfig;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"roomSO", &R::roomSO, "the layout of a level", {.refersTo = "level layout"}},
  });
  return list;
}

const engine::Fields& ResThemeConfig::fields() {
  using R = ResThemeConfig;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"themeName", &R::themeName, "a label for authors"},
      {"themeSO", &R::themeSO, "the style of rooms", {.refersTo = "room style"}},
  });
  return list;
}

}  // namespace game
