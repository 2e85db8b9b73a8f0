// Rules about rows that belong together, and about rows that the code asks for. Each is a function with a name in
// the list at the end of check_rules.cpp. Rules for content that is still to come stand there too, switched off:
// whoever brings the content switches them on.
#pragma once

#include <initializer_list>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "framework/tables/tables.h"

namespace game {

// What rows may name, by table or another kind. Numbers stand as text.
using TableNames = std::map<std::string_view, std::set<std::string>>;

// None when the table is missing: that is said once, elsewhere.
template <class T>
std::span<const typename T::RowType> rowsOf(const Tables& tables) {
  const auto& table = std::get<std::unique_ptr<const T>>(tables);
  return table ? table->rows() : std::span<const typename T::RowType>();
}

class TableRules {
 public:
  TableRules(const Tables& tables, const TableNames& names, std::vector<engine::Findings::Entry>& findings)
      : tables_(tables), names_(names), findings_(findings) {}

  void run(bool rulesToCome);

  template <class T>
  std::span<const typename T::RowType> rows() const {
    return rowsOf<T>(tables_);
  }
  const Tables& tables() const { return tables_; }
  void add(std::string where, std::string what) { findings_.push_back({std::move(where), std::move(what)}); }
  // Rows that the code asks for by these names.
  void need(std::string_view table, std::initializer_list<std::string_view> names);

 private:
  const Tables& tables_;
  const TableNames& names_;
  std::vector<engine::Findings::Entry>& findings_;
};

}  // namespace game
