// The arguments of a row, whose meaning depends on the row's type: see arguments.h. They are authored as strings,
// but most are numbers. The numbers are parsed once at load time, so reading them during a fight is cheap.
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
  bool isNumber(std::size_t index) const { return find(index) && find(index)->number; }
  bool isInteger(std::size_t index) const { return find(index) && find(index)->hasNoDecimals; }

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

  std::vector<Entry> entries_;
};

}  // namespace game

template <>
struct engine::FieldKind<game::RowArguments> {
  static const FieldType type;
};
