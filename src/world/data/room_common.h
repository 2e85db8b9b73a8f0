// The enums that levels, rooms and styles share.
#pragma once

#include <string_view>

#include "engine/data/fields_fwd.h"

namespace game {
namespace RoomCommon {

// The names in EnumNames stand in the same order as the values, so a new type needs its name at
// the same place there. Decrypt, for example, is value 8 and the ninth name.
enum class RoomType { None, Start, Monster, TreasureChest, Shop, Statue, Elite, Boss, Decrypt };

// The monster kinds that a room names. A row of ResMonsterConfig gives each an actor, in this order.
enum class Monster {
  MonsterType1,
  MonsterType2,
  MonsterType3,
  MonsterType4,
  MonsterType5,
  MonsterType6,
  MonsterType7,
  MonsterType8,
  MonsterType9,
  MonsterType10,
  MonsterType11,
  MonsterType12,
  MonsterType13,
  MonsterType14,
  MonsterType15,
  MonsterType16,
  MonsterType17,
  MonsterType18,
  // The two bosses interrupt the numbering: MonsterType18 is value 17, Boss 18 and BigBoss 19, so
  // MonsterType19 is 20 and MonsterType28 is 29. Moving them would change the values of the kinds
  // around them, and with these their places in ResMonsterConfig.
  Boss,
  BigBoss,
  MonsterType19,
  MonsterType20,
  MonsterType21,
  MonsterType22,
  MonsterType23,
  MonsterType24,
  MonsterType25,
  MonsterType26,
  MonsterType27,
  MonsterType28
};

// The footprints come from BaseInfoSO, not from these names.
enum class FloorDecoration { A_2x2, B_2x2, A_1x1, B_1x1 };
// A type of its own although it shares two names with FloorDecoration, so the compiler refuses a
// decoration where a wall is expected.
enum class HighWall { A_2x2, B_2x2 };

}  // namespace RoomCommon

using RoomCommon::RoomType;

enum class RelativePosInRoomType { None, Center, Entrance, Exit };

}  // namespace game

// The specialisation must be visible before EnumNames is first used for this type, so it stays in
// the header beside the enum.
template <>
struct engine::EnumNames<game::RoomType> {
  static constexpr std::string_view names[] = {"None",   "Start", "Monster", "TreasureChest", "Shop",
                                               "Statue", "Elite", "Boss",    "Decrypt"};
};

template <>
struct engine::EnumNames<game::RoomCommon::Monster> {
  // Boss and BigBoss stand between 18 and 19 here as well, to match the values.
  static constexpr std::string_view names[] = {
      "MonsterType1",  "MonsterType2",  "MonsterType3",  "MonsterType4",  "MonsterType5",  "MonsterType6",
      "MonsterType7",  "MonsterType8",  "MonsterType9",  "MonsterType10", "MonsterType11", "MonsterType12",
      "MonsterType13", "MonsterType14", "MonsterType15", "MonsterType16", "MonsterType17", "MonsterType18",
      "Boss",          "BigBoss",       "MonsterType19", "MonsterType20", "MonsterType21", "MonsterType22",
      "MonsterType23", "MonsterType24", "MonsterType25", "MonsterType26", "MonsterType27", "MonsterType28"};
};

template <>
struct engine::EnumNames<game::RoomCommon::FloorDecoration> {
  static constexpr std::string_view names[] = {"A_2x2", "B_2x2", "A_1x1", "B_1x1"};
};

template <>
struct engine::EnumNames<game::RoomCommon::HighWall> {
  static constexpr std::string_view names[] = {"A_2x2", "B_2x2"};
};

template <>
struct engine::EnumNames<game::RelativePosInRoomType> {
  static constexpr std::string_view names[] = {"None", "Center", "Entrance", "Exit"};
};
