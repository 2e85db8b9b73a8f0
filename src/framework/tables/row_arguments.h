// The arguments of a row whose meaning depends on its type: texts, and most of them numbers. The numbers are read
// once, when the row is loaded; a fight only looks them up.
//
//   {"id": 7, "type": "Stuck", "args": ["0.05", "0.1", "0"]}
#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/field_type.h"

namespace game {

class RowArguments {
 public:
  RowArguments() = default;
  RowArguments(std::initializer_list<std::string_view> texts);
  explicit RowArguments(const std::vector<std::string>& texts);

  std::size_t size() const { return entries_.size(); }
  bool empty() const { return entries_.empty(); }

  // One that is missing reads as an empty text, and as a number, like one that is none, as `otherwise`.
  std::string_view text(std::size_t index) const;
  float number(std::size_t index, float otherwise = 0) const;
  int whole(std::size_t index, int otherwise = 0) const;  // without its decimals
  bool isLast(std::size_t index) const { return size() == index + 1; }

  // What a type needs, one letter for each argument. Empty when they fit, or the first that doesn't, for the log.
  //   n  a number     p  one above 0     i  one that is written without decimals     t  any text
  //   ?  before the last letter: it counts only when nothing follows it           "nn?n"  5, 10  or  5, 10, 1
  //   *  before the end: those again and again, as long as there are arguments    "*in"   3, 0.5, 7, 20
  std::string faultWith(std::string_view pattern) const;

  friend bool operator==(const RowArguments&, const RowArguments&) = default;

 private:
  struct Entry {
    std::string text;
    std::optional<float> number{};
    std::optional<int> whole{};
    bool hasNoDecimals = false;
    friend bool operator==(const Entry&, const Entry&) = default;
  };
  const Entry* find(std::size_t index) const { return index < entries_.size() ? &entries_[index] : nullptr; }
  std::string faultOf(std::size_t index, char kind) const;

  std::vector<Entry> entries_;
};

}  // namespace game

template <>
struct engine::FieldKind<game::RowArguments> {
  static const FieldType type;
};
