// A condition, parsed from its parameters, and the latch that remembers its events until the next pass.
#pragma once

#include <memory>
#include <optional>
#include <utility>

#include "engine/data/fields.h"
#include "world/triggers/condition_events.h"

namespace game {

// Immutable. It only ever meets events and conditions of its own kind.
class ConditionStructBase {
 public:
  virtual ~ConditionStructBase() = default;

  virtual bool isThisCondition(const IConditionBaseData& event) const = 0;  // whether the event concerns it
  virtual bool trigger(const IConditionBaseData& event) const = 0;          // its verdict on such an event
  virtual bool isEquals(const ConditionStructBase& other) const = 0;
  // The duration of the timer that its trigger starts when it is enabled.
  virtual std::optional<int> timerMs() const { return std::nullopt; }
};

// The base of a kind `Self` that waits for `Event`. Self defines concerns(), and fields() for its parameters. It
// hides holds() if not every event that concerns it makes it true.
template <class Self, class Event>
class ConditionOn : public ConditionStructBase {
 public:
  bool holds(const Event&) const { return true; }

  bool isThisCondition(const IConditionBaseData& event) const final {
    return self().concerns(static_cast<const Event&>(event));
  }
  bool trigger(const IConditionBaseData& event) const final {
    return self().holds(static_cast<const Event&>(event));
  }
  bool isEquals(const ConditionStructBase& other) const final {
    return Self::fields().equal(&self(), static_cast<const Self*>(&other));
  }

 private:
  const Self& self() const { return static_cast<const Self&>(*this); }
};

// A latch, which all triggers with an equal condition share. An event makes it pending, and the last event wins.
// It is then reached for the length of one pass. Like its condition, it only meets events and latches of its kind.
class ConditionData {
 public:
  explicit ConditionData(std::shared_ptr<const ConditionStructBase> condition) : conInfo(std::move(condition)) {}

  bool isEquals(const ConditionData& other) const { return conInfo->isEquals(*other.conInfo); }
  bool isSameCondition(const IConditionBaseData& event) const { return conInfo->isThisCondition(event); }

  void trigger(const IConditionBaseData& event) {
    if (isSameCondition(event)) isCacheReach_ = conInfo->trigger(event);
  }
  void SetReach() { isCacheReach_ = true; }
  void resetCacheReach() { isCacheReach_ = false; }
  void TransformReach() { isReach_ = std::exchange(isCacheReach_, false); }
  void ResetReach() { isReach_ = false; }
  void Reset() { isReach_ = isCacheReach_ = false; }
  bool getReach() const { return isReach_; }

  const std::shared_ptr<const ConditionStructBase> conInfo;  // shared by the copies of the latch

 private:
  bool isReach_ = false;
  bool isCacheReach_ = false;
};

}  // namespace game
