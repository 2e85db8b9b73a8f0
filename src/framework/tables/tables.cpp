#include "framework/tables/tables.h"

#include <fmt/format.h>

#include <optional>

namespace game {
namespace {

template <class Row>
std::vector<Row> readRows(std::string_view text, const std::string& file, engine::Findings& findings) {
  std::vector<Row> rows;
  std::string problem;
  const auto document = engine::Document::parse(text, file, &problem);
  const engine::Value list = document ? document->root() : engine::Value();
  if (!list.isList()) {
    findings.add({}, {}, document ? "needs a list of rows" : problem);
    return rows;
  }
  rows.reserve(list.size());
  for (engine::Value from : list) {
    // Findings identify a row by its first column, for example "id 1001".
    if (from.size() > 0) findings.setRecord(fmt::format("{} {}", (*from.begin()).key(), (*from.begin()).number()));
    Row& row = rows.emplace_back();
    Row::fields().read(&row, from, findings);
    if constexpr (requires { row.Init(); }) row.Init();
  }
  findings.setRecord({});
  return rows;
}

}  // namespace

TableFiles readTables(const engine::Assets& assets, std::string_view suffix, bool keepsReferences) {
  TableFiles files;
  const auto read = [&]<class T>(std::unique_ptr<const T>& table) {
    const std::string name = fmt::format("{}{}", T::RowType::table, suffix);
    const std::string path = fmt::format("Assets/DesignData/{}.asset", name);
    const std::optional<std::string> text = assets.read("design", path);
    if (!text) {
      files.missing.push_back(name);
      return;
    }
    engine::Findings& findings = files.findings.emplace_back(path);
    findings.keepsReferences = keepsReferences;
    table = std::make_unique<const T>(readRows<typename T::RowType>(*text, path, findings));
  };
  std::apply([&](auto&... table) { (read(table), ...); }, files.tables);
  return files;
}

}  // namespace game
