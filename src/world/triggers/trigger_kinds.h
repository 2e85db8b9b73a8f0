// The registries that build conditions and actions from their records. A new kind is a class with a list of its
// parameters (see param_list.h), and one line:
//
//   kinds.things.add<ThingStructOperateDoor>(ThingTriggered::OperateDoor);
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "world/triggers/condition_struct.h"
#include "world/triggers/param_list.h"
#include "world/triggers/trigger_params.h"
#include "world/triggers/trigger_types.h"

namespace game {

// An action. It is built when its trigger is registered, and lives until ToDoThing() has returned, even if that
// removes the trigger. The content check builds it without a game.
class ThingStructBase {
 public:
  virtual ~ThingStructBase() = default;
  virtual void ToDoThing() = 0;
  static const engine::Fields& fields() { return noParams(); }  // for an action without parameters
};

template <class Kind, class Base>
class TriggerKindFactory {
 public:
  // What its fields() can't express is checked by T::check(TriggerParams&), if there is one.
  template <class T>
  void add(Kind kind) {
    makers_[kind] = {&engine::recordType<T>, [](TriggerParams& params) -> std::unique_ptr<Base> {
                       auto made = std::make_unique<T>();
                       readParams(T::fields(), made.get(), params);
                       if constexpr (requires { made->check(params); }) made->check(params);
                       return made;
                     }};
  }

  // Returns null if the kind is unknown or the parameters don't fit it. Then `params` holds the fault.
  std::unique_ptr<Base> Create(Kind kind, TriggerParams& params) const {
    const auto maker = makers_.find(kind);
    if (maker == makers_.end()) {
      params.refuse("its kind is not registered");
      return nullptr;
    }
    std::unique_ptr<Base> made = maker->second.make(params);
    if (!params.fault().empty()) made.reset();
    return made;
  }

  // The kind of each of these must be registered.
  const engine::Fields& paramsOf(Kind kind) const { return makers_.at(kind).record->fields(); }
  // Returns the parameters from which Create() builds the equal of `object`.
  std::vector<std::string> ChangeDataStructToList(Kind kind, const Base& object) const {
    return writeParams(paramsOf(kind), dynamic_cast<const void*>(&object));
  }
  // Returns those of an object that has read none.
  std::vector<std::string> InitList(Kind kind) const {
    return writeParams(paramsOf(kind), makers_.at(kind).record->defaults());
  }

 private:
  struct Maker {
    const engine::RecordType* record;
    std::unique_ptr<Base> (*make)(TriggerParams&);
  };
  std::map<Kind, Maker> makers_;
};

using ConditionStructFactory = TriggerKindFactory<ConditionType, ConditionStructBase>;

// These are the fixed names of the same lists for actions, and for the action TriggerCloseOrOpen.
class ThingStructFactory : public TriggerKindFactory<ThingTriggered, ThingStructBase> {
 public:
  std::vector<std::string> InitListByDataStruct(ThingTriggered kind) const { return InitList(kind); }
  std::vector<std::string> InitListByTriggerDataStruct() const {
    return InitList(ThingTriggered::TriggerCloseOrOpen);
  }
  std::vector<std::string> ChangeTriggerDataStructToList(const ThingStructBase& trigger) const {
    return ChangeDataStructToList(ThingTriggered::TriggerCloseOrOpen, trigger);
  }
};

struct TriggerKinds {
  ConditionStructFactory conditions;
  ThingStructFactory things;
};

void addConditions(TriggerKinds& kinds);
void addBasicThings(TriggerKinds& kinds);  // the actions that need no room, stage or panel

}  // namespace game
