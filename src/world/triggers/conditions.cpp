// The kinds of condition, each with its parameters.
#include <string>

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "world/triggers/trigger_kinds.h"
#include "world/triggers/trigger_records.h"

namespace game {
namespace {

// Compares a head count with a limit. Unlike the other kinds it can answer false, and that answer
// overwrites a pending latch, so what counts is the last matching event before the pass, not
// whether the limit was met at some moment since the previous one.
struct ConditionStructTriggerArea final : ConditionOn<ConditionStructTriggerArea, ConditionTriggerAreaData> {
  // The list also decides when two conditions are the same, because isEquals() goes through
  // fields().equal(). If a parameter were missing here, conditions that differ only in it would
  // share one latch.
  static const engine::Fields& fields() {
    using T = ConditionStructTriggerArea;
    static const engine::Fields list = engine::Fields::of<T>({
        {"tag", &T::tag, "the area", {.refersTo = TriggerAreaSO::kind}},
        {"mode", &T::mode, "whether it counts those that enter, that are inside or that leave"},
        {"uType", &T::uType, "what it counts"},
        {"limitType", &T::limitType, "whose side they are on; Self is the hero's"},
        {"cMode", &T::cMode, "whether there must be more than `uCount`, less, or just as many"},
        {"uCount", &T::uCount, "the number to compare with"},
    });
    return list;
  }

  // The name is compared last, because every area posts 24 events in each frame.
  bool concerns(const ConditionTriggerAreaData& event) const {
    return event.mode == mode && event.uType == uType && event.limitType == limitType && event.tag == tag;
  }
  // The comparisons are strict. With a uCount of 2, More needs at least 3, Less at most 1, and
  // Equals exactly 2.
  bool holds(const ConditionTriggerAreaData& event) const {
    switch (cMode) {
      case CompareMode::More:
        return event.uCount > uCount;
      case CompareMode::Less:
        return event.uCount < uCount;
      case CompareMode::Equals:
        return event.uCount == uCount;
    }
    // Reached only if cMode is none of the three modes; then every event that concerns the
    // condition makes it true.
    return true;
  }

  std::string tag = "None";
  TriggerAreaMode mode{};
  UnitType uType{};
  LimitType limitType{};
  CompareMode cMode{};
  int uCount = 0;
};

// The direction belongs to concerns() and not to holds(), so the opposite event is ignored and
// does not clear the latch. If an area is created and removed again before the next pass, the
// conditions for both are reached in that pass.
struct ConditionStructTriggerAreaCloseOrOpen final
    : ConditionOn<ConditionStructTriggerAreaCloseOrOpen, ConditionTriggerAreaCloseOrOpenData> {
  static const engine::Fields& fields() {
    using T = ConditionStructTriggerAreaCloseOrOpen;
    static const engine::Fields list = engine::Fields::of<T>({
        {"tag", &T::tag, "the area", {.refersTo = TriggerAreaSO::kind}},
        {"isEnable", &T::isEnable, "1: when it is created; 0: when it is removed"},
    });
    return list;
  }

  bool concerns(const ConditionTriggerAreaCloseOrOpenData& event) const {
    return event.tag == tag && event.en == isEnable;
  }

  std::string tag;
  bool isEnable = false;
};

// A timer is recognised by its name and its duration together. If trigger A runs a timer of 3000
// ms, a condition with the name A and 5000 ms never hears of it.
struct ConditionStructTriggerCountDown final
    : ConditionOn<ConditionStructTriggerCountDown, ConditionTriggerCountDownData> {
  static const engine::Fields& fields() {
    using T = ConditionStructTriggerCountDown;
    static const engine::Fields list = engine::Fields::of<T>({
        {"name",
         &T::name,
         "the trigger that starts the timer, usually this one",
         {.refersTo = GameTriggerSO::kind}},
        {"ms", &T::ms, "milliseconds of game time since that trigger was enabled, as in its first countdown"},
    });
    return list;
  }

  bool concerns(const ConditionTriggerCountDownData& event) const {
    return event.timerName == name && event.timeMS == ms;
  }
  // GameTrigger::setEnable() reads this and starts the timer under the name of the trigger that
  // owns the condition, not under `name`. A condition that waits for another trigger's timer
  // therefore still gives its own trigger one.
  std::optional<int> timerMs() const override { return ms; }

  std::string name;
  int ms = 0;
};

struct ConditionStructOperateDoor final : ConditionOn<ConditionStructOperateDoor, ConditionOperateDoorData> {
  static const engine::Fields& fields() {
    using T = ConditionStructOperateDoor;
    static const engine::Fields list = engine::Fields::of<T>({
        {"dType", &T::dType, "the doors through which the room is entered or left"},
        {"isEnable", &T::isEnable, "1: when they open; 0: when they close"},
    });
    return list;
  }

  // Both parts must match, so a trigger for opening doors keeps its pending latch when the same
  // doors close before the pass.
  bool concerns(const ConditionOperateDoorData& event) const {
    return event.type == dType && event.is_enable == isEnable;
  }

  DoorType dType{};
  bool isEnable = false;
};

struct ConditionStructEndBatchMonstersClear final
    : ConditionOn<ConditionStructEndBatchMonstersClear, ConditionEndBatchMonstersClearData> {
  static const engine::Fields& fields() {
    using T = ConditionStructEndBatchMonstersClear;
    static const engine::Fields list = engine::Fields::of<T>({
        {"bType", &T::bType, "the last batch"},
        {"clearType", &T::clearType,
         "StateDeath: when its last monsters are dying; StateNull: when they are gone"},
    });
    return list;
  }

  bool concerns(const ConditionEndBatchMonstersClearData& event) const {
    return event.type == bType && event.clType == clearType;
  }
  // Hides the base version only to log the event. The verdict is the same, since concerns() has
  // already compared both parameters.
  bool holds(const ConditionEndBatchMonstersClearData& event) const {
    engine::logDebug("[触发器]怪物清空的类型：{0}",
                     engine::EnumNames<ClearType>::names[static_cast<std::size_t>(event.clType)]);
    return true;
  }

  BatchType bType{};
  ClearType clearType{};
};

// All and Any are compared as plain values, and neither includes the other. An event of type All
// does not satisfy a condition that waits for Any.
struct ConditionStructInteractiveSuccess final
    : ConditionOn<ConditionStructInteractiveSuccess, ConditionInteractiveSuccessData> {
  static const engine::Fields& fields() {
    using T = ConditionStructInteractiveSuccess;
    static const engine::Fields list = engine::Fields::of<T>({
        {"iType", &T::iType, "All: when every interactable of the room has been used; Any: when one has"},
    });
    return list;
  }

  bool concerns(const ConditionInteractiveSuccessData& event) const { return event.inType == iType; }

  InteractedSuccessfullyType iType{};
};

}  // namespace

// The key given here must equal the cType of the event that the struct names in its ConditionOn
// base. Latches are stored and looked up by that key, and ConditionOn casts the event without a
// check, so a wrong pair would read one record as another.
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
