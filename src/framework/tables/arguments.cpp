/*
 * Maps the positional arguments of a table row to a list of fields, in order to fill a struct,
 * report faults or pick out numbers. forEachArgument() pairs positions with fields, and faultOf(),
 * ArgumentCheck and numbersOf() differ in what they do at each stop. readArguments() has its own
 * loop, because it can start in the middle of a row and hands a repeated field over as an
 * ArgumentTail, which parses its entries later. Both loops ask isGiven(), so reading and checking
 * agree on which optional arguments count.
 */
#include "framework/tables/arguments.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstring>
#include <utility>

#include "engine/data/fields.h"

namespace game {
namespace {

using engine::Field;
using engine::FieldType;

bool isText(const FieldType& type) { return &type == &engine::fieldType<std::string_view>(); }
bool isFloat(const FieldType& type) { return &type == &engine::fieldType<float>(); }
bool isBool(const FieldType& type) { return &type == &engine::fieldType<bool>(); }
// A slot type has a record too, so the name has to tell the two apart.
bool isStruct(const FieldType& type) { return type.record && type.name == "record"; }

void readArgument(const FieldType& type, void* into, const RowArguments& args, std::size_t index) {
  if (isText(type)) {
    *static_cast<std::string_view*>(into) = args.text(index);
  } else if (isFloat(type)) {
    *static_cast<float*>(into) = args.number(index);
  } else if (isBool(type)) {
    *static_cast<bool*>(into) = args.integer(index) == 1;
  } else {  // An integer, an enum or a slot: each holds an int.
    // Copies the bytes because `into` may point to an int, an enum or a SlotOf. Its target must be
    // at least as large as an int, or the copy would write past it.
    const int number = args.integer(index);
    std::memcpy(into, &number, sizeof number);
  }
}

// An argument that may be left out counts only if nothing follows the list. The first one always counts.
bool isGiven(const Field& field, std::size_t index, const engine::Fields& list, const RowArguments& args) {
  // With two optional fields and three arguments, index 0 counts but index 1 doesn't. A required
  // field counts even where the row has ended, so that faultOf() can call it missing.
  return field.rule.required || (index < args.size() && (index == 0 || args.size() <= list.size()));
}

// Calls `visit(field, type, index)` for each argument that the row gives or must give, until it returns false.
template <class Visit>
void forEachArgument(const engine::Fields& list, const RowArguments& args, Visit visit) {
  std::size_t index = 0;
  for (const Field& field : list) {
    const FieldType* entry = field.type->entry;
    if (!entry) {
      if (isGiven(field, index, list, args) && !visit(field, *field.type, index)) return;
      ++index;
    } else if (isStruct(*entry)) {
      // The size is tested only between groups, so a group once begun is visited to its end. With
      // two fields per group and three arguments, index 3 is visited as well, and faultOf() finds
      // it missing. A record without fields would loop forever.
      while (index < args.size())
        for (const Field& part : entry->record->fields())
          if (!visit(part, *part.type, index++)) return;
    } else {
      for (; index < args.size(); ++index)
        if (!visit(field, *entry, index)) return;
    }
  }
}

std::string faultOf(const Field& field, const FieldType& type, const RowArguments& args, std::size_t index) {
  if (index >= args.size()) return "is missing";
  if (isText(type)) return {};
  if (!args.isNumber(index)) return fmt::format("needs a number, has \"{}\"", args.text(index));
  // A plain int or a slot may have decimals here, since reading cuts them off. doubtOf() reports
  // them.
  if ((isBool(type) || !type.choices.empty()) && !args.isInteger(index))
    return fmt::format("needs an integer, has {}", args.text(index));
  const double number = args.number(index);
  if (number < field.rule.min) return fmt::format("{:g} is below {:g}", number, field.rule.min);
  if (number > field.rule.max) return fmt::format("{:g} is above {:g}", number, field.rule.max);
  return {};
}

// What the game accepts, but no author can have meant.
std::string doubtOf(const FieldType& type, const RowArguments& args, std::size_t index) {
  if (isText(type) || isFloat(type)) return {};
  const int number = args.integer(index);
  if (!args.isInteger(index)) return fmt::format("needs an integer, has {}", args.text(index));
  if (isBool(type) && number != 0 && number != 1) return fmt::format("needs 0 or 1, has {}", number);
  // The cast turns a negative number into a huge position, so the size tests below catch -1 too.
  const auto position = static_cast<std::size_t>(number);
  if (!type.choices.empty() && (position >= type.choices.size() || type.choices[position].empty()))
    return fmt::format("{} is none of its choices", number);
  if (type.record && position >= type.record->fields().size())
    return fmt::format("{} is beyond the last position, {}", number, type.record->fields().size() - 1);
  return {};
}

}  // namespace

std::size_t ArgumentTail::countOf(const engine::Fields& list) { return list.size(); }

void readArguments(const engine::Fields& list, void* into, const RowArguments& args, std::size_t first) {
  std::size_t index = first;
  for (const Field& field : list) {
    // The cast needs ArgumentTail at the start of Repeated, which holds because Repeated adds no
    // data. The tail takes all positions from here on, so such a field has to be last.
    if (field.type->entry)
      *static_cast<ArgumentTail*>(field.of(into)) = {&args, index};
    else if (isGiven(field, index, list, args))
      readArgument(*field.type, field.of(into), args, index);
    // Moves past an argument that was left out as well. Its field keeps the value it had.
    ++index;
  }
}

std::string faultOf(const engine::Fields& list, const RowArguments& args) {
  std::string found;
  forEachArgument(list, args, [&](const Field& field, const FieldType& type, std::size_t index) {
    std::string fault = faultOf(field, type, args, index);
    if (!fault.empty()) found = fmt::format("{} {}", field.name, fault);
    return found.empty();
  });
  return found;
}

ArgumentCheck::ArgumentCheck(std::string_view row, const engine::Fields& list, const RowArguments& args) {
  forEachArgument(list, args, [&](const Field& field, const FieldType& type, std::size_t index) {
    const std::string where = fmt::format("{}, {}", row, field.name);
    std::string fault = faultOf(field, type, args, index);
    if (fault.empty()) fault = doubtOf(type, args, index);
    const std::string_view text = args.text(index);
    // An optional reference may be blank, 0 or -1 for none. A required one is looked up even if it
    // is 0.
    const bool isNone = !field.rule.required && (text.empty() || text == "0" || text == "-1");
    if (!fault.empty())
      faults.push_back({where, std::move(fault)});
    else if (!field.rule.refersTo.empty() && !isNone)
      references.push_back({where, field.rule.refersTo, std::string(text)});
    return true;
  });
  const bool isOpen = list.size() > 0 && (list.end() - 1)->type->entry;
  if (!isOpen && args.size() > list.size())
    faults.push_back(
        {std::string(row), fmt::format("takes at most {} arguments, has {}", list.size(), args.size())});
}

std::vector<NamedNumber> numbersOf(const engine::Fields& list, const RowArguments& args) {
  std::vector<NamedNumber> numbers;
  NamedNumber slot;  // named by the argument before, if that was a slot
  forEachArgument(list, args, [&](const Field& field, const FieldType& type, std::size_t index) {
    if (type.record) {
      // Keeps the slot for the next number: after a slot argument of 2, the value 0.5 gets the
      // name of the third field in the record.
      const int number = args.integer(index);
      const engine::Fields& slots = type.record->fields();
      if (number >= 0 && number < static_cast<int>(slots.size()))
        slot = {.name = (slots.begin() + number)->name, .slots = type.record, .slot = number};
      return true;
    }
    const bool isNumber = !isText(type) && !isBool(type) && type.choices.empty() && field.rule.refersTo.empty();
    if (isNumber && args.isNumber(index)) {
      // Empties `slot`, so that a second number after it goes back to the name of its own field.
      NamedNumber named = std::exchange(slot, {});
      if (!named.slots) named.name = field.name;
      named.value = args.number(index);
      numbers.push_back(named);
    }
    return true;
  });
  return numbers;
}

}  // namespace game

constinit const engine::FieldType engine::FieldKind<std::string_view>::type{
    .name = "text",
    .read = nullptr,
    .write = [](const void* value, JsonWriter& to) { to.value(*static_cast<const std::string_view*>(value)); },
    .equal = nullptr,
    .copy = nullptr,
};
