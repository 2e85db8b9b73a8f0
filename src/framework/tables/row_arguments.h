// The arguments of a row, whose meaning depends on the row's type. They are authored as strings, but most are
// numbers. The numbers are parsed once at load time, so reading them during a fight is cheap.
//
//   {"id": 7, "type": "Stuck", "args": ["0.05", "0.1", "0"]}
#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/fields_fwd.h"

namespace game {

class RowArguments {
 public:
  RowArguments() = default;
  RowArguments(std::initializer_list<std::string_view> texts);
  explicit RowArguments(const std::vector<std::string>& texts);

  std::size_t size() const { return entries_.size(); }
  bool empty() const { return entries_.empty(); }

  // text() returns an empty string for a missing argument. number() and integer() return `otherwise` for one that
  // is missing or not a number.
  std::string_view text(std::size_t index) const;
  float number(std::size_t index, float otherwise = 0) const;
  int integer(std::size_t index, int otherwise = 0) const;  // truncates
  bool isLast(std::size_t index) const { return size() == index + 1; }

  // Checks the arguments against `pattern`, which has one letter per argument. Returns an error message for the
  // first mismatch, or an empty string.
  //   n  a number     p  a number above 0     i  an integer, written without decimals     t  any text
  //   ?  the final letter is optional, and checked only if it is the last argument   "nn?n"  5, 10  or  5, 10, 1
  //   *  the letters after it repeat for all remaining arguments                     "*in"   3, 0.5, 7, 20
  std::string faultWith(std::string_view pattern) const;

  friend bool operator==(const RowArguments&, const RowArguments&) = default;

 private:
  struct Entry {
    std::string text;
    std::optional<float> number{};
    std::optional<int> integer{};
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
