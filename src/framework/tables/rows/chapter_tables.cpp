#include "framework/tables/rows/chapter_tables.h"

#include "framework/tables/columns.h"

namespace game {

const engine::Fields& ResChapter::fields() {
  using R = ResChapter;
  static constexpr engine::FieldRule card{.refersTo = "picture:Slot/LevelChoose/"};
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "for the author's own numbering"},
      {"chapter", &R::chapter, "the chapter's number; 0 is the first run of a new player", column::key},
      {"chapterName", &R::chapterName, "shown on the chapter's card"},
      {"themeID", &R::themeID, "the style of its rooms", {.refersTo = "ResThemeConfig"}},
      {"levelIDs",
       &R::levelIDs,
       "[first, last] level that this row is for",
       {.min = 1, .count = 2, .required = true}},
      {"monsterConfigID", &R::monsterConfigID, "its monsters", {.refersTo = "ResMonsterConfig"}},
      {"roomConfigID", &R::roomConfigID, "the layouts of its levels", {.refersTo = "ResRoomConfig"}},
      {"randomWeight", &R::randomWeight, "how often it is chosen among rows for the same level", {.min = 0}},
      {"power", &R::power, "the stamina that a run costs", {.min = 0}},
      {"levelAdjID", &R::levelAdjID, "how monsters grow from level to level: configID there"},
      {"backIcon", &R::backIcon, "the picture of the chapter's card", card},
      {"monsterIcon", &R::monsterIcon, "the monster on the chapter's card", card},
  });
  return list;
}

const engine::Fields& ResChapterMonsterAdj::fields() {
  using R = ResChapterMonsterAdj;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key: the chapter", {.required = true, .refersTo = "ResChapter"}},
      {"hp", &R::hp, "times the monsters' health", {.min = 0}},
      {"atk", &R::atk, "times their attack", {.min = 0}},
      {"def", &R::def, "times their defence", {.min = 0}},
      {"drop", &R::drop, "times what they leave: gold, emblems, primal horns, sword horns", column::fourAmounts},
      {"completeReward", &R::completeReward, "for the first victory, in the same order", column::fourAmounts},
      {"processReward", &R::processReward, "at the end of every run, in the same order", column::fourAmounts},
      {"bgm", &R::bgm, "the chapter's music", column::sound},
      {"ADGold", &R::ADGold, "gold for watching an advertisement", {.min = 0}},
      {"ADStone", &R::ADStone, "emblems for watching an advertisement", {.min = 0}},
      {"monsterRefreshMode",
       &R::monsterRefreshMode,
       "1: triggers release each batch of monsters; 2: time does",
       {.min = 1, .max = 2}},
  });
  return list;
}

const engine::Fields& ResLevelMonsterAdj::fields() {
  using R = ResLevelMonsterAdj;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key: the level", column::key},
      {"configID", &R::configID, "the other half of the key: levelAdjID of a chapter", column::key},
      {"hp", &R::hp, "times the monsters' health", {.min = 0}},
      {"atk", &R::atk, "times their attack", {.min = 0}},
      {"drop", &R::drop, "times what they leave: gold, emblems, primal horns, sword horns", column::fourAmounts},
      {"index", &R::index, "for the author's own numbering"},
  });
  return list;
}

const engine::Fields& ResRoomMonsterAdj::fields() {
  using R = ResRoomMonsterAdj;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key: the room's number in its level, from 1", column::key},
      {"hp", &R::hp, "times the monsters' health", {.min = 0}},
      {"atk", &R::atk, "times their attack", {.min = 0}},
      {"drop", &R::drop, "times what they leave: gold, emblems, primal horns, sword horns", column::fourAmounts},
  });
  return list;
}

const engine::Fields& ResMonsterConfig::fields() {
  using R = ResMonsterConfig;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"monsterID1", &R::monsterID1, "slot MonsterType1", column::actor},
      {"monsterID2", &R::monsterID2, "slot MonsterType2", column::actor},
      {"monsterID3", &R::monsterID3, "slot MonsterType3", column::actor},
      {"monsterID4", &R::monsterID4, "slot MonsterType4", column::actor},
      {"monsterID5", &R::monsterID5, "slot MonsterType5", column::actor},
      {"monsterID6", &R::monsterID6, "slot MonsterType6", column::actor},
      {"monsterID7", &R::monsterID7, "slot MonsterType7", column::actor},
      {"monsterID8", &R::monsterID8, "slot MonsterType8", column::actor},
      {"monsterID9", &R::monsterID9, "slot MonsterType9", column::actor},
      {"monsterID10", &R::monsterID10, "slot MonsterType10", column::actor},
      {"monsterID11", &R::monsterID11, "slot MonsterType11", column::actor},
      {"monsterID12", &R::monsterID12, "slot MonsterType12", column::actor},
      {"monsterID13", &R::monsterID13, "slot MonsterType13", column::actor},
      {"monsterID14", &R::monsterID14, "slot MonsterType14", column::actor},
      {"monsterID15", &R::monsterID15, "slot MonsterType15", column::actor},
      {"monsterID16", &R::monsterID16, "slot MonsterType16", column::actor},
      {"monsterID17", &R::monsterID17, "slot MonsterType17", column::actor},
      {"monsterID18", &R::monsterID18, "slot MonsterType18", column::actor},
      {"bossID", &R::bossID, "slot Boss", column::actor},
      {"bigBossID", &R::bigBossID, "slot BigBoss", column::actor},
      {"monsterID19", &R::monsterID19, "slot MonsterType19", column::actor},
      {"monsterID20", &R::monsterID20, "slot MonsterType20", column::actor},
      {"monsterID21", &R::monsterID21, "slot MonsterType21", column::actor},
      {"monsterID22", &R::monsterID22, "slot MonsterType22", column::actor},
      {"monsterID23", &R::monsterID23, "slot MonsterType23", column::actor},
      {"monsterID24", &R::monsterID24, "slot MonsterType24", column::actor},
      {"monsterID25", &R::monsterID25, "slot MonsterType25", column::actor},
      {"monsterID26", &R::monsterID26, "slot MonsterType26", column::actor},
      {"monsterID27", &R::monsterID27, "slot MonsterType27", column::actor},
      {"monsterID28", &R::monsterID28, "slot MonsterType28", column::actor},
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
      {"themeName", &R::themeName, "the author's name for it"},
      {"themeSO", &R::themeSO, "the style of rooms", {.refersTo = "room style"}},
  });
  return list;
}

}  // namespace game
