// What the `args` of a row mean. Each kind of effect or buff lists its arguments once, as the fields of a struct,
// in the order in which a row gives them. Reading them, the content check and docs/content-keys.md follow that
// list:
//
//   struct HitStopArguments {
//     float sourceSeconds = 0, targetSeconds = 0;
//     bool isForced = false;
//     static const engine::Fields& fields();
//   };
//
// An argument is a float, an int (its decimals are cut off), a bool (1 is true), an enum (given by its number), a
// std::string_view or a SlotOf. The last one may be Repeated. One without the rule `required` may be left out.
#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/data/field_kinds.h"
#include "framework/tables/row_arguments.h"

namespace game {

inline constexpr engine::FieldRule requiredArgument{.required = true};

// Neither checks nor allocates: what faultOf() refuses is read as 0.
void readArguments(const engine::Fields& list, void* into, const RowArguments& args, std::size_t first = 0);

template <class Arguments>
Arguments readArguments(const RowArguments& args) {
  Arguments read;
  readArguments(Arguments::fields(), &read, args);
  return read;
}

// Returns why the game can't use the arguments, or an empty string.
std::string faultOf(const engine::Fields& list, const RowArguments& args);

// For the content check. This also finds what the game accepts but no author can have meant, such as an argument
// too many. `row` says whose arguments they are.
struct ArgumentCheck {
  ArgumentCheck(std::string_view row, const engine::Fields& list, const RowArguments& args);
  std::vector<engine::Findings::Entry> faults;
  std::vector<engine::Findings::Reference> references;
};

// The arguments that count or measure something, for checks of what texts say about them. What is added to a slot
// has the name of that slot.
struct NamedNumber {
  std::string_view name;
  float value = 0;
  const engine::RecordType* slots = nullptr;  // the record of that slot
  int slot = 0;
};
std::vector<NamedNumber> numbersOf(const engine::Fields& list, const RowArguments& args);

// All the arguments that are left. T is an int, or a struct that takes several at a time. The row must outlive it.
struct ArgumentTail {
  const RowArguments* args = nullptr;
  std::size_t first = 0;
  static std::size_t countOf(const engine::Fields& list);
};

template <class T>
class Repeated : public ArgumentTail {
 public:
  struct Iterator {
    const RowArguments* args;
    std::size_t index;
    T operator*() const {
      if constexpr (std::is_same_v<T, int>) {
        return args->integer(index);
      } else {
        T entry;
        readArguments(T::fields(), &entry, *args, index);
        return entry;
      }
    }
    Iterator& operator++() {
      if constexpr (std::is_same_v<T, int>)
        ++index;
      else
        index += countOf(T::fields());
      return *this;
    }
    bool operator!=(const Iterator& end) const { return index < end.index; }
  };
  Iterator begin() const { return {args, first}; }
  Iterator end() const { return {args, args ? args->size() : 0}; }
};

// An argument that is a Slot of `Record`.
template <class Record>
struct SlotOf {
  int number = 0;
};

}  // namespace game

// The arguments are parsed from the row's texts, so these types can't be read from JSON.
template <>
struct engine::FieldKind<std::string_view> {
  static const FieldType type;
};
template <class T>
struct engine::FieldKind<game::Repeated<T>> {
  static constexpr FieldType type{.name = "list",
                                  .read = nullptr,
                                  .write = nullptr,
                                  .equal = nullptr,
                                  .copy = nullptr,
                                  .entry = &FieldKind<T>::type};
};
template <class Record>
struct engine::FieldKind<game::SlotOf<Record>> {
  static constexpr FieldType type{.name = "position",
                                  .read = nullptr,
                                  .write = nullptr,
                                  .equal = nullptr,
                                  .copy = nullptr,
                                  .record = &recordType<Record>};
};
