/*
 * Converts between the texts of a record and the members of a condition or action. Both directions
 * walk the same field list in the same order, because the texts carry no names and only their
 * position tells which member they belong to. The type descriptor of a field decides how many
 * texts it takes and how its memory is accessed.
 */
#include "world/triggers/param_list.h"

#include <fmt/format.h>

#include <cstring>

#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "world/triggers/trigger_params.h"

namespace game {
namespace {

using engine::FieldType;
using engine::fieldType;

// A number below the minimum is noted as a doubt but still returned and stored. Only a fault makes
// Create() give up the object.
int readNumber(const engine::Field& field, TriggerParams& params) {
  const int number = params.integer(field.rule.refersTo);
  if (number < field.rule.min)
    params.doubt(fmt::format("{}: {} is below {:g}", field.name, number, field.rule.min));
  return number;
}

void readParam(const engine::Field& field, void* into, TriggerParams& params) {
  const FieldType& type = *field.type;
  if (&type == &fieldType<std::string>()) {
    *static_cast<std::string*>(into) = params.text(field.rule.refersTo);
  } else if (&type == &fieldType<int>()) {
    *static_cast<int*>(into) = readNumber(field, params);
  } else if (&type == &fieldType<bool>()) {
    *static_cast<bool*>(into) = params.flag();
  } else if (&type == &fieldType<LenientFlag>()) {
    static_cast<LenientFlag*>(into)->isOn = params.lenientFlag();
  } else if (type.floats > 0) {
    // A Vec2 takes two texts in a row, which fill its floats in order.
    for (int i = 0; i < type.floats; ++i) static_cast<float*>(into)[i] = params.number();
  } else {  // An enum holds an int.
    // The enum's own type isn't known here, so its int is copied as bytes. This also serves Named,
    // whose only member is the enum.
    const int choice = params.choice<int>(type.choices);
    std::memcpy(into, &choice, sizeof choice);
  }
}

}  // namespace

const engine::Fields& noParams() {
  static const engine::Fields none;
  return none;
}

void readParams(const engine::Fields& list, void* into, TriggerParams& params) {
  for (const engine::Field& field : list) readParam(field, field.of(into), params);
}

// `from` must be the start of the complete object, since field.of() finds the members from there.
std::vector<std::string> writeParams(const engine::Fields& list, const void* from) {
  std::vector<std::string> params;
  for (const engine::Field& field : list) writeParam(*field.type, field.of(from), params);
  return params;
}

void writeParam(const FieldType& type, const void* from, std::vector<std::string>& params) {
  if (&type == &fieldType<std::string>()) {
    params.push_back(*static_cast<const std::string*>(from));
  } else if (&type == &fieldType<bool>() || &type == &fieldType<LenientFlag>()) {
    // A LenientFlag can be read as a bool because isOn is its only member. "1" and "0" mean the
    // same to both kinds of flag.
    params.emplace_back(*static_cast<const bool*>(from) ? "1" : "0");
  } else if (type.floats > 0) {
    for (int i = 0; i < type.floats; ++i) params.push_back(engine::toText(static_cast<const float*>(from)[i]));
  } else {  // An integer, or an enum, which holds one.
    int number;
    std::memcpy(&number, from, sizeof number);
    // The number is used as an index into the names, so the value must be one that has a name.
    if (type.name == "name")
      params.emplace_back(type.choices[static_cast<std::size_t>(number)]);
    else
      params.push_back(engine::toText(number));
  }
}

}  // namespace game
