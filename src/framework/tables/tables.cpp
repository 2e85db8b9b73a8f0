/*
 * Turns the files of the bundle into typed tables, driven by two arrays that are built at compile
 * time from AllTables. A table's position in that list is its number, and the names, the
 * type-specific functions and Tables::byNumber all use it, so they must stay aligned. readTables()
 * goes through the names, parses each file and hands the list to the reader with the same number,
 * which fills the rows and builds the table with its indices. tableNumber() leads back from a C++
 * type to the number.
 */
#include "framework/tables/tables.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cassert>
#include <optional>

#include "engine/assets/assets.h"
#include "engine/data/fields.h"
#include "framework/tables/all_tables.h"

namespace game {
namespace {

// What depends on the type of a table. These functions are compiled once for every table, so they do as little as
// they can.
struct TableType {
  const std::type_info* id;
  std::unique_ptr<const AnyTable> (*read)(engine::Value list, engine::Findings& findings);
  void (*addKeys)(const AnyTable& table, std::vector<std::string>& keys);
};

// Takes an untyped pointer so that it is compiled once instead of for each row type. `row` must
// point to the type that `columns` describes.
void readRow(void* row, const engine::Fields& columns, engine::Value from, engine::Findings& findings) {
  // Findings identify a row by its first column, for example "id 1001".
  if (from.size() > 0) findings.setRecord(fmt::format("{} {}", (*from.begin()).key(), (*from.begin()).number()));
  columns.read(row, from, findings);
}

template <class T, class Row = typename T::RowType>
std::unique_ptr<const AnyTable> readTable(engine::Value list, engine::Findings& findings) {
  // All rows exist from the start, with their default values. The vector never grows, so `row` can
  // simply step through it.
  std::vector<Row> rows(list.size());
  Row* row = rows.data();
  for (engine::Value from : list) {
    readRow(row, Row::fields(), from, findings);
    // Only row types that have an Init() get this call. It comes after the columns are read, so it
    // can derive values from them.
    if constexpr (requires { row->Init(); }) row->Init();
    ++row;
  }
  // The table builds its indices in its constructor, so the rows must be complete before they are
  // moved in.
  return std::unique_ptr<const AnyTable>(new T(std::move(rows)));
}

// Depends only on the key's type, so tables with the same type of key share one instance.
template <class Key>
void addKey(const Key& key, std::vector<std::string>& keys) {
  keys.push_back(fmt::format("{}", key));
}

template <class T>
void addKeys(const AnyTable& table, std::vector<std::string>& keys) {
  // Only the first key column is used. A table keyed by id and level therefore repeats the same
  // text for each level of an id. The cast relies on the caller pairing the table with the
  // functions of its own number.
  for (const auto& row : static_cast<const T&>(table).rows()) addKey(std::get<0>(T::keyOf(row)), keys);
}

template <class... T>
constexpr std::array<std::string_view, sizeof...(T)> namesIn(TableList<T...>) {
  return {T::RowType::table...};
}
template <class... T>
constexpr std::array<TableType, sizeof...(T)> typesIn(TableList<T...>) {
  return {TableType{&typeid(T), readTable<T>, addKeys<T>}...};
}
constexpr auto allNames = namesIn(AllTables());
constexpr auto allTypes = typesIn(AllTables());

// Returns null if the text holds no list. The table is then empty.
std::shared_ptr<const engine::Document> parseRows(std::string_view text, const std::string& file,
                                                  engine::Findings& findings) {
  std::string problem;
  auto document = engine::Document::parse(text, file, &problem);
  if (document && document->root().isList()) return document;
  findings.add({}, {}, document ? "needs a list of rows" : problem);
  return nullptr;
}

}  // namespace

std::span<const std::string_view> tableNames() { return allNames; }

std::size_t tableNumber(const std::type_info& table) {
  // A linear search is enough, because tableOf() keeps the result in a static variable for each
  // table type.
  const auto found = std::ranges::find_if(allTypes, [&](const TableType& type) { return *type.id == table; });
  assert(found != allTypes.end() && "the table is not in AllTables");
  return static_cast<std::size_t>(found - allTypes.begin());
}

std::vector<std::string> keysOf(const Tables& tables, std::size_t number) {
  std::vector<std::string> keys;
  if (const auto& table = tables.byNumber[number]) allTypes[number].addKeys(*table, keys);
  return keys;
}

TableFiles readTables(const engine::Assets& assets, std::string_view suffix, bool keepsReferences) {
  TableFiles files;
  for (std::size_t number = 0; number < allNames.size(); ++number) {
    const std::string name = fmt::format("{}{}", allNames[number], suffix);
    const std::string path = fmt::format("Assets/DesignData/{}.asset", name);
    const std::optional<std::string> text = assets.read("design", path);
    if (!text) {
      files.missing.push_back(name);
      continue;
    }
    // This reference holds for one iteration only: the next emplace_back() may move the findings.
    engine::Findings& findings = files.findings.emplace_back(path);
    findings.keepsReferences = keepsReferences;
    const auto document = parseRows(*text, path, findings);
    // A damaged file still gets a table, though an empty one, so lookups find no row. Only a
    // missing file leaves the pointer null.
    if (!document) files.damaged.push_back(path);
    const engine::Value list = document ? document->root() : engine::Value();
    files.tables.byNumber[number] = allTypes[number].read(list, findings);
    findings.setRecord({});
  }
  return files;
}

}  // namespace game
