// One configuration table: rows of one kind in the order in which they were authored, never changed after loading
// and found by key through an index. Of rows with equal keys the first one wins. A table that is also asked by
// another column has one more Index as a member; both are built once, when the table loads:
//
//   struct ResAudioSO : Table<ResAudio, &ResAudio::id> {
//     using Table::Table;
//     Index<ResAudio, std::string_view> byName{rows(), &ResAudio::name};
//   };
//
// Looking up allocates nothing. Rows and the views of several rows are good as long as their table.
#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <span>
#include <tuple>
#include <utility>
#include <vector>

namespace game {

template <class Row, class Key>
class Index {
 public:
  // `keyOf(row)` answers the key, or an optional one: rows without a key are left out.
  template <class KeyOf>
  Index(std::span<const Row> rows, KeyOf keyOf) {
    // By number, not by address: so all tables with keys of one type share the code that sorts.
    std::vector<std::pair<Key, std::size_t>> entries;
    for (std::size_t i = 0; i < rows.size(); ++i)
      if (const std::optional<Key> key = std::invoke(keyOf, rows[i])) entries.emplace_back(*key, i);
    std::ranges::sort(entries);  // equal keys in table order
    for (const auto& [key, number] : entries) {
      keys_.push_back(key);
      rows_.push_back(&rows[number]);
    }
  }

  // None when missing.
  const Row* first(const Key& key) const {
    const auto found = std::ranges::lower_bound(keys_, key);
    return found != keys_.end() && *found == key ? rows_[at(found)] : nullptr;
  }

  // All rows with this key, in table order.
  std::span<const Row* const> all(const Key& key) const {
    const auto [begin, end] = std::ranges::equal_range(keys_, key);
    return std::span(rows_).subspan(at(begin), at(end) - at(begin));
  }

  // All rows whose key is not above this one.
  std::span<const Row* const> upTo(const Key& key) const {
    return std::span(rows_).first(at(std::ranges::upper_bound(keys_, key)));
  }

 private:
  std::size_t at(typename std::vector<Key>::const_iterator place) const {
    return static_cast<std::size_t>(place - keys_.begin());
  }
  std::vector<Key> keys_;  // ascending, apart from the rows so that a search touches little memory
  std::vector<const Row*> rows_;
};

// `Columns` are the members that make up the key: &ResWeaponLevel::id, &ResWeaponLevel::level.
template <class Row, auto... Columns>
class Table {
 public:
  using RowType = Row;

  explicit Table(std::vector<Row> rows) : rows_(std::move(rows)), byKey_(rows_, keyOf) {}
  Table(const Table&) = delete;
  Table& operator=(const Table&) = delete;

  static auto keyOf(const Row& row) { return std::tuple(row.*Columns...); }

  std::span<const Row> rows() const { return rows_; }

  // None when missing.
  template <class... Value>
  const Row* find(const Value&... key) const {
    return byKey_.first({key...});
  }

  // All rows with this key, in table order.
  template <class... Value>
  std::span<const Row* const> rowsOf(const Value&... key) const {
    return byKey_.all({key...});
  }

 private:
  std::vector<Row> rows_;
  Index<Row, decltype(keyOf(std::declval<Row>()))> byKey_;
};

}  // namespace game
