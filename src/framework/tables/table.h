// A configuration table: immutable rows of one type, in authored order, indexed by key. If several rows have the
// same key, find() returns the first. A table that is also queried by another column adds an Index member. All
// indices are built once, when the table loads:
//
//   struct ResAudioSO : Table<ResAudio, &ResAudio::id> {
//     using Table::Table;
//     Index<ResAudio, std::string_view> byName{rows(), &ResAudio::name};
//   };
//
// Lookups don't allocate. Row pointers and spans stay valid as long as the table does.
#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <span>
#include <tuple>
#include <utility>
#include <vector>

namespace game {

// The part of an Index that does not depend on the type of its rows, so that tables share its code.
template <class Key>
struct SortedKeys {
  explicit SortedKeys(const std::vector<std::optional<Key>>& keyOfRow) {
    std::vector<std::pair<Key, std::size_t>> entries;
    for (std::size_t i = 0; i < keyOfRow.size(); ++i)
      if (keyOfRow[i]) entries.emplace_back(*keyOfRow[i], i);
    std::ranges::sort(entries);  // Equal keys stay in table order.
    for (const auto& [key, number] : entries) {
      keys.push_back(key);
      rowNumbers.push_back(number);
    }
  }

  std::vector<Key> keys;
  std::vector<std::size_t> rowNumbers;
};

template <class Row, class Key>
class Index {
 public:
  // `keyOf(row)` returns the key or an optional key. Rows without a key are not indexed.
  template <class KeyOf>
  Index(std::span<const Row> rows, KeyOf keyOf) {
    std::vector<std::optional<Key>> keyOfRow(rows.size());
    for (std::size_t i = 0; i < rows.size(); ++i) keyOfRow[i] = std::invoke(keyOf, rows[i]);
    SortedKeys<Key> sorted(keyOfRow);
    keys_.swap(sorted.keys);
    rows_ = std::vector<const Row*>(keys_.size());
    for (std::size_t i = 0; i < rows_.size(); ++i) rows_[i] = &rows[sorted.rowNumbers[i]];
  }

  // Returns null if no row has this key.
  const Row* first(const Key& key) const {
    const auto found = std::ranges::lower_bound(keys_, key);
    return found != keys_.end() && *found == key ? rows_[at(found)] : nullptr;
  }

  // Returns all rows with this key, in table order.
  std::span<const Row* const> all(const Key& key) const {
    const auto [begin, end] = std::ranges::equal_range(keys_, key);
    return std::span(rows_).subspan(at(begin), at(end) - at(begin));
  }

  // Returns all rows whose key is less than or equal to `key`.
  std::span<const Row* const> upTo(const Key& key) const {
    return std::span(rows_).first(at(std::ranges::upper_bound(keys_, key)));
  }

 private:
  std::size_t at(typename std::vector<Key>::const_iterator position) const {
    return static_cast<std::size_t>(position - keys_.begin());
  }
  std::vector<Key> keys_;  // sorted; stored separately from the rows so that a search touches little memory
  std::vector<const Row*> rows_;
};

// Lets tables of different types be owned by one list.
class AnyTable {
 public:
  virtual ~AnyTable() = default;
};

// `Columns` are the members that make up the key: &ResWeaponLevel::id, &ResWeaponLevel::level.
template <class Row, auto... Columns>
class Table : public AnyTable {
 public:
  using RowType = Row;

  explicit Table(std::vector<Row> rows) : rows_(std::move(rows)), byKey_(rows_, keyOf) {}
  Table(const Table&) = delete;
  Table& operator=(const Table&) = delete;

  static auto keyOf(const Row& row) { return std::tuple(row.*Columns...); }

  std::span<const Row> rows() const { return rows_; }

  // Returns null if no row has this key.
  template <class... Value>
  const Row* find(const Value&... key) const {
    return byKey_.first({key...});
  }

  // Returns all rows with this key, in table order.
  template <class... Value>
  std::span<const Row* const> rowsOf(const Value&... key) const {
    return byKey_.all({key...});
  }

 private:
  std::vector<Row> rows_;
  Index<Row, decltype(keyOf(std::declval<Row>()))> byKey_;
};

}  // namespace game
