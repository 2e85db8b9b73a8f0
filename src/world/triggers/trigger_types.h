// The enums of triggers, with the names by which content refers to their values.
#pragma once

#include <string_view>

#include "engine/data/fields_fwd.h"

namespace game {

enum class ConditionType {
  None = 0,
  TriggerArea = 1,
  TriggerAreaCloseOrOpen = 2,
  TriggerCountDown = 5,
  RoomDoor = 6,
  EndBatchMonsterClear = 7,
  InteractiveSuccess = 8
};

// The kind of an action. An action is also called a "thing".
enum class ThingTriggered {
  None = 0,
  TriggerCloseOrOpen = 1,
  TriggerAreaCloeseOrOpen = 2,
  CreateObj = 3,
  OperateDoor = 4,
  ReleaseMonstersByBatch = 5,
  AddSkillEffect = 6,
  StartCreateMonsters = 7,
  NextLevel = 8,
  EnterBossRoom = 9,
  ChangeNavMap = 10,
  PopUI = 11,
  OperateDoorInRoom = 12,
  PathFindingNode = 13,
  PostVictoryEvent = 14
};

// With Single, the first condition decides alone. With AndOr, an expression combines them.
enum class ConditionCalculationType { Single = 0, AndOr = 1 };

enum class TriggerAreaType { None = 0, Rect = 1, Circle = 2 };
enum class TriggerAreaMode { Enter = 0, In = 1, Out = 2 };
enum class UnitType { None = 0, Actor = 1, FallingObject = 2 };
enum class LimitType { All = 0, Self = 1, Enemy = 2, Neutral = 3 };  // Self is the hero and its allies.
enum class CompareMode { More = 0, Less = 1, Equals = 2 };

enum class DoorType { Enter = 0, Out = 1 };
enum class BatchType { End = 0 };
// StateDeath: the last monsters are dying. StateNull: they are gone.
enum class ClearType { None = 0, StateDeath = 2, StateNull = 3 };
// All: every interactable of the room has succeeded. Any: one has just succeeded.
enum class InteractedSuccessfullyType { None = 0, All = 1, Any = 2 };

enum class ObjType { None = 0, SceneFallingObject = 2, InteractiveObj = 3 };
enum class ChangeNavMapType { Next = 0, Last = 1 };

}  // namespace game

// None has no name, because nothing that content says with it can have an effect.
// clang-format off
namespace engine {

template <> struct EnumNames<game::ConditionType> {
  static constexpr std::string_view names[] = {
      "", "TriggerArea", "TriggerAreaCloseOrOpen", "", "", "TriggerCountDown", "RoomDoor", "EndBatchMonsterClear",
      "InteractiveSuccess"};
};
template <> struct EnumNames<game::ThingTriggered> {
  static constexpr std::string_view names[] = {
      "", "TriggerCloseOrOpen", "TriggerAreaCloeseOrOpen", "CreateObj", "OperateDoor", "ReleaseMonstersByBatch",
      "AddSkillEffect", "StartCreateMonsters", "NextLevel", "EnterBossRoom", "ChangeNavMap", "PopUI",
      "OperateDoorInRoom", "PathFindingNode", "PostVictoryEvent"};
};
template <> struct EnumNames<game::ConditionCalculationType> {
  static constexpr std::string_view names[] = {"Single", "AndOr"};
};
template <> struct EnumNames<game::TriggerAreaType> {
  static constexpr std::string_view names[] = {"", "Rect", "Circle"};
};
template <> struct EnumNames<game::TriggerAreaMode> {
  static constexpr std::string_view names[] = {"Enter", "In", "Out"};
};
template <> struct EnumNames<game::UnitType> {
  static constexpr std::string_view names[] = {"", "Actor", "FallingObject"};
};
template <> struct EnumNames<game::LimitType> {
  static constexpr std::string_view names[] = {"All", "Self", "Enemy", "Neutral"};
};
template <> struct EnumNames<game::CompareMode> {
  static constexpr std::string_view names[] = {"More", "Less", "Equals"};
};
template <> struct EnumNames<game::DoorType> {
  static constexpr std::string_view names[] = {"Enter", "Out"};
};
template <> struct EnumNames<game::BatchType> {
  static constexpr std::string_view names[] = {"End"};
};
template <> struct EnumNames<game::ClearType> {
  static constexpr std::string_view names[] = {"", "", "StateDeath", "StateNull"};
};
template <> struct EnumNames<game::InteractedSuccessfullyType> {
  static constexpr std::string_view names[] = {"", "All", "Any"};
};
template <> struct EnumNames<game::ObjType> {
  static constexpr std::string_view names[] = {"", "", "SceneFallingObject", "InteractiveObj"};
};
template <> struct EnumNames<game::ChangeNavMapType> {
  static constexpr std::string_view names[] = {"Next", "Last"};
};

}  // namespace engine
// clang-format on
