// The registries that build conditions and actions from their records. A new kind is a class with a constructor
// from TriggerParams, and one line:
//
//   kinds.things.add<ThingStructOperateDoor>(ThingTriggered::OperateDoor);
#pragma once

#include <map>
#include <memory>

#include "world/triggers/condition_struct.h"
#include "world/triggers/trigger_params.h"
#include "world/triggers/trigger_types.h"

namespace game {

// An action. It is built when its trigger is registered, and lives until ToDoThing() has returned, even if that
// removes the trigger. Its constructor only reads parameters, because the content check runs it without a game.
class ThingStructBase {
 public:
  virtual ~ThingStructBase() = default;
  virtual void ToDoThing() = 0;
};

template <class Kind, class Base>
class TriggerKindFactory {
 public:
  // A class without parameters needs no constructor.
  template <class T>
  void add(Kind kind) {
    makers_[kind] = []([[maybe_unused]] TriggerParams& params) -> std::unique_ptr<Base> {
      if constexpr (std::is_constructible_v<T, TriggerParams&>)
        return std::make_unique<T>(params);
      else
        return std::make_unique<T>();
    };
  }

  // Returns null if the kind is unknown or the parameters don't fit it. Then `params` holds the fault.
  std::unique_ptr<Base> Create(Kind kind, TriggerParams& params) const {
    const auto maker = makers_.find(kind);
    if (maker == makers_.end()) {
      params.refuse("its kind is not registered");
      return nullptr;
    }
    std::unique_ptr<Base> made = maker->second(params);
    if (!params.fault().empty()) made.reset();
    return made;
  }

 private:
  std::map<Kind, std::unique_ptr<Base> (*)(TriggerParams&)> makers_;
};

using ConditionStructFactory = TriggerKindFactory<ConditionType, ConditionStructBase>;
using ThingStructFactory = TriggerKindFactory<ThingTriggered, ThingStructBase>;

struct TriggerKinds {
  ConditionStructFactory conditions;
  ThingStructFactory things;
};

void addConditions(TriggerKinds& kinds);
void addBasicThings(TriggerKinds& kinds);  // the actions that need no room, stage or panel

}  // namespace game
