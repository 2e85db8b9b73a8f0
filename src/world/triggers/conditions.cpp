// The kinds of condition. Each reads its parameters in the order of its members.
#include <string>
#include <tuple>

#include "engine/core/log.h"
#include "world/triggers/trigger_kinds.h"
#include "world/triggers/trigger_records.h"

namespace game {
namespace {

struct ConditionStructTriggerArea final : ConditionOn<ConditionStructTriggerArea, ConditionTriggerAreaData> {
  explicit ConditionStructTriggerArea(TriggerParams& params)
      : tag(params.text(TriggerAreaSO::kind)),
        mode(params.choice<TriggerAreaMode>()),
        uType(params.choice<UnitType>()),
        limitType(params.choice<LimitType>()),
        cMode(params.choice<CompareMode>()),
        uCount(params.integer()) {}

  auto key() const { return std::tie(tag, mode, uType, limitType, cMode, uCount); }
  // The name is compared last, because every area posts 24 events in each frame.
  bool concerns(const ConditionTriggerAreaData& event) const {
    return event.mode == mode && event.uType == uType && event.limitType == limitType && event.tag == tag;
  }
  bool holds(const ConditionTriggerAreaData& event) const {
    switch (cMode) {
      case CompareMode::More:
        return event.uCount > uCount;
      case CompareMode::Less:
        return event.uCount < uCount;
      case CompareMode::Equals:
        return event.uCount == uCount;
    }
    return true;
  }

  std::string tag;
  TriggerAreaMode mode;
  UnitType uType;
  LimitType limitType;
  CompareMode cMode;
  int uCount;
};

struct ConditionStructTriggerAreaCloseOrOpen final
    : ConditionOn<ConditionStructTriggerAreaCloseOrOpen, ConditionTriggerAreaCloseOrOpenData> {
  explicit ConditionStructTriggerAreaCloseOrOpen(TriggerParams& params)
      : tag(params.text(TriggerAreaSO::kind)), isEnable(params.flag()) {}

  auto key() const { return std::tie(tag, isEnable); }
  bool concerns(const ConditionTriggerAreaCloseOrOpenData& event) const {
    return event.tag == tag && event.en == isEnable;
  }

  std::string tag;
  bool isEnable;
};

// Waits for the timer of the trigger `name`, which is usually its own.
struct ConditionStructTriggerCountDown final
    : ConditionOn<ConditionStructTriggerCountDown, ConditionTriggerCountDownData> {
  explicit ConditionStructTriggerCountDown(TriggerParams& params)
      : name(params.text(GameTriggerSO::kind)), ms(params.integer()) {}

  auto key() const { return std::tie(name, ms); }
  bool concerns(const ConditionTriggerCountDownData& event) const {
    return event.timerName == name && event.timeMS == ms;
  }
  std::optional<int> timerMs() const override { return ms; }

  std::string name;
  int ms;
};

struct ConditionStructOperateDoor final : ConditionOn<ConditionStructOperateDoor, ConditionOperateDoorData> {
  explicit ConditionStructOperateDoor(TriggerParams& params)
      : dType(params.choice<DoorType>()), isEnable(params.flag()) {}

  auto key() const { return std::tie(dType, isEnable); }
  bool concerns(const ConditionOperateDoorData& event) const {
    return event.type == dType && event.is_enable == isEnable;
  }

  DoorType dType;
  bool isEnable;
};

struct ConditionStructEndBatchMonstersClear final
    : ConditionOn<ConditionStructEndBatchMonstersClear, ConditionEndBatchMonstersClearData> {
  explicit ConditionStructEndBatchMonstersClear(TriggerParams& params)
      : bType(params.choice<BatchType>()), clearType(params.choice<ClearType>()) {}

  auto key() const { return std::tie(bType, clearType); }
  bool concerns(const ConditionEndBatchMonstersClearData& event) const {
    return event.type == bType && event.clType == clearType;
  }
  bool holds(const ConditionEndBatchMonstersClearData& event) const {
    engine::logDebug("[触发器]怪物清空的类型：{0}",
                     engine::EnumNames<ClearType>::names[static_cast<std::size_t>(event.clType)]);
    return true;
  }

  BatchType bType;
  ClearType clearType;
};

struct ConditionStructInteractiveSuccess final
    : ConditionOn<ConditionStructInteractiveSuccess, ConditionInteractiveSuccessData> {
  explicit ConditionStructInteractiveSuccess(TriggerParams& params)
      : iType(params.choice<InteractedSuccessfullyType>()) {}

  auto key() const { return iType; }
  bool concerns(const ConditionInteractiveSuccessData& event) const { return event.inType == iType; }

  InteractedSuccessfullyType iType;
};

}  // namespace

void addConditions(TriggerKinds& kinds) {
  ConditionStructFactory& conditions = kinds.conditions;
  conditions.add<ConditionStructTriggerArea>(ConditionType::TriggerArea);
  conditions.add<ConditionStructTriggerAreaCloseOrOpen>(ConditionType::TriggerAreaCloseOrOpen);
  conditions.add<ConditionStructTriggerCountDown>(ConditionType::TriggerCountDown);
  conditions.add<ConditionStructOperateDoor>(ConditionType::RoomDoor);
  conditions.add<ConditionStructEndBatchMonstersClear>(ConditionType::EndBatchMonsterClear);
  conditions.add<ConditionStructInteractiveSuccess>(ConditionType::InteractiveSuccess);
}

}  // namespace game
