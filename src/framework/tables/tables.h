// Holds all tables of the game and reads them from the bundle "design". Each table is a file with a list of rows,
// named after its row type: "Assets/DesignData/ResActor.asset". A localized variant adds the language suffix
// ("ResActor_en") and exists only for tables that contain text.
#pragma once

#include <cstddef>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/data/field_type.h"
#include "framework/tables/table.h"

namespace engine {
class Assets;
}

namespace game {

// The names of all tables, in the order of AllTables (all_tables.h). A table's number is its position there.
std::span<const std::string_view> tableNames();
std::size_t tableNumber(const std::type_info& table);

// One pointer per table, by number; null if the table's file is missing.
struct Tables {
  Tables() : byNumber(tableNames().size()) {}
  std::vector<std::unique_ptr<const AnyTable>> byNumber;
};

// Returns null if the table's file is missing.
template <class T>
const T* tableOf(const Tables& tables) {
  static const std::size_t number = tableNumber(typeid(T));
  return static_cast<const T*>(tables.byNumber[number].get());
}
template <class T>
std::span<const typename T::RowType> rowsOf(const Tables& tables) {
  const T* table = tableOf<T>(tables);
  return table ? table->rows() : std::span<const typename T::RowType>();
}

// The first key column of each row, as text.
std::vector<std::string> keysOf(const Tables& tables, std::size_t number);

struct TableFiles {
  Tables tables;
  std::vector<std::string> missing;        // names of tables without a file
  std::vector<std::string> damaged;        // paths of the files that hold no list; their tables are empty
  std::vector<engine::Findings> findings;  // one for each file
};
TableFiles readTables(const engine::Assets& assets, std::string_view suffix = {}, bool keepsReferences = false);

}  // namespace game
