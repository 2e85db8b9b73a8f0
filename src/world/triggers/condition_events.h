// The events that conditions wait for, one record for each kind. A record only lives while it is being posted.
#pragma once

#include <string_view>

#include "world/triggers/trigger_types.h"

namespace game {

struct IConditionBaseData {};

struct ConditionTriggerAreaData : IConditionBaseData {
  static constexpr ConditionType cType = ConditionType::TriggerArea;
  std::string_view tag;
  TriggerAreaMode mode;
  UnitType uType;
  LimitType limitType;
  int uCount;
};

struct ConditionTriggerAreaCloseOrOpenData : IConditionBaseData {
  static constexpr ConditionType cType = ConditionType::TriggerAreaCloseOrOpen;
  std::string_view tag;
  bool en;  // the area was created
};

struct ConditionTriggerCountDownData : IConditionBaseData {
  static constexpr ConditionType cType = ConditionType::TriggerCountDown;
  std::string_view timerName;
  int timeMS;
};

struct ConditionOperateDoorData : IConditionBaseData {
  static constexpr ConditionType cType = ConditionType::RoomDoor;
  DoorType type;
  bool is_enable;  // the doors were opened
};

struct ConditionEndBatchMonstersClearData : IConditionBaseData {
  static constexpr ConditionType cType = ConditionType::EndBatchMonsterClear;
  BatchType type;
  ClearType clType;
};

struct ConditionInteractiveSuccessData : IConditionBaseData {
  static constexpr ConditionType cType = ConditionType::InteractiveSuccess;
  InteractedSuccessfullyType inType;
};

}  // namespace game
