// The parameters of a condition or an action. Its class lists them once, as fields(), in the order in which
// content gives them. Reading them, writing them, the content check and docs/content-keys.md follow from that
// list:
//
//   struct ThingStructOperateDoor final : ThingStructBase {
//     DoorType dType{};
//     bool isEnable = false;
//     static const engine::Fields& fields();
//     void ToDoThing() override;
//   };
//
// A parameter is a std::string, an int, a float, a bool, an enum or one of the two types below. A Vec2 is two of
// them.
#pragma once

#include <string>
#include <vector>

#include "engine/data/field_kinds.h"

namespace game {

class TriggerParams;

// A flag that only "0" makes false. A bool is true only for "1".
struct LenientFlag {
  bool isOn = false;
  operator bool() const { return isOn; }
};

// An enum that is written by name. Any other is written as a number, and all are read in both forms.
template <class E>
struct Named {
  E value{};
  operator E() const { return value; }
};

template <class Param>
bool areParamsEqual(const void* a, const void* b) {
  return *static_cast<const Param*>(a) == *static_cast<const Param*>(b);
}

const engine::Fields& noParams();  // an empty list

void readParams(const engine::Fields& list, void* into, TriggerParams& params);

// These write what readParams() reads as the same values.
std::vector<std::string> writeParams(const engine::Fields& list, const void* from);
void writeParam(const engine::FieldType& type, const void* from, std::vector<std::string>& params);
// For code that makes a record: ChangeParamDataToList(DoorType::Out, true).
template <class... Values>
std::vector<std::string> ChangeParamDataToList(const Values&... values) {
  std::vector<std::string> params;
  (writeParam(engine::fieldType<Values>(), &values, params), ...);
  return params;
}

}  // namespace game

// These can't be read from JSON, because a record of a trigger keeps its parameters as texts.
template <>
struct engine::FieldKind<game::LenientFlag> {
  static constexpr FieldType type{.name = "1 or 0",
                                  .read = nullptr,
                                  .write = nullptr,
                                  .equal = game::areParamsEqual<game::LenientFlag>,
                                  .copy = nullptr};
};
template <class E>
struct engine::FieldKind<game::Named<E>> {
  static constexpr FieldType type{.name = "name",
                                  .read = nullptr,
                                  .write = nullptr,
                                  .equal = game::areParamsEqual<game::Named<E>>,
                                  .copy = nullptr,
                                  .choices = EnumNames<E>::names};
};
