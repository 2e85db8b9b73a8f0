/*
 * Rewrites faults so that they begin with the source file, and where possible the line, instead of
 * the built file. SourcePlaces first notes the line of each table row, and place() then chooses a
 * method by how the fault begins: with the tables' folder, a table's name or another path. Line
 * numbers of built tables are used for their sources unchanged, so both must have the same lines.
 * A fault that fits nothing comes back as it was.
 */
#include "app/content/source_places.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <fstream>
#include <map>
#include <string_view>
#include <utility>

#include "engine/data/document.h"
#include "framework/tables/all_tables.h"
#include "framework/tables/tables.h"

namespace game {
namespace {

constexpr std::string_view tableFolder = "Assets/DesignData/", tableEnding = ".asset", english = "_en";

// From where the build copies files into the bundles: see FOLDERS in content/build.py.
constexpr std::pair<std::string_view, std::string_view> copiedFolders[] = {
    {"builtin/", "builtin/"},
    {"SO/", "builtin/SO/"},
    {"common/Assets/GameRes/CommonSO/", "common/"},
    {"", "templates/"},
};

// The number must end where the text's number ends: "7" fits "7: ..." but not "71: ...".
bool beginsWithNumber(std::string_view text, std::string_view number) {
  return text.starts_with(number) && text.substr(number.size()).find_first_of("0123456789") != 0;
}

// The number in a row's first column.
std::string nameOf(engine::Value row) {
  for (const engine::Value column : row)
    if (!column.key().starts_with("//")) return fmt::format("{}", column.number());
  return {};
}

class SourcePlaces {
 public:
  SourcePlaces(const engine::Assets& assets, const std::filesystem::path& sources) : sources_(sources) {
    const Tables tables = readTables(assets).tables;
    // The lambda is there to unpack the list of types, so that addRows() runs once for each table.
    [&]<class... T>(TableList<T...>) { (addRows<T>(assets, tables), ...); }(AllTables());
  }

  std::string place(std::string_view fault) const {
    if (fault.starts_with(tableFolder)) return placeInTable(fault.substr(tableFolder.size()));
    // The name ends at the first space or colon, so "ResBuff 7: ..." and "ResBuff: ..." both give
    // "ResBuff".
    const std::string_view table = fault.substr(0, fault.find_first_of(" :"));
    if (const auto rows = rows_.find(table); rows != rows_.end()) return placeOfRow(fault, table, rows->second);
    return placeInFile(fault);
  }

 private:
  struct Row {
    std::string key;   // all columns of its key: "7, 0"
    std::string name;  // its first column, by which most faults name it
    int line;
  };

  template <class T>
  void addRows(const engine::Assets& assets, const Tables& tables) {
    const std::string_view table = T::RowType::table;
    const std::string path = fmt::format("{}{}{}", tableFolder, table, tableEnding);
    const auto document = engine::Document::parse(assets.read("design", path).value_or("[]"), path);
    // The entry is made before the test below, so a table whose rows can't be matched is still
    // known, and its faults get the file without a line.
    std::vector<Row>& rows = rows_[table];
    // The loop walks the document and the rows in step, which only works if both have the same
    // number.
    if (!document || document->root().size() != rowsOf<T>(tables).size()) return;
    auto written = document->root().begin();
    for (const auto& row : rowsOf<T>(tables)) {
      rows.push_back({fmt::format("{}", fmt::join(T::keyOf(row), ", ")), nameOf(*written), (*written).line()});
      ++written;
    }
  }

  // "ResBuff.asset:6: id 7: ..."
  std::string placeInTable(std::string_view fault) const {
    // "ResBuff.asset:6: id 7: ..." is split into "ResBuff" and ":6: id 7: ...", and the source's
    // path takes the place of the first part.
    const std::size_t ending = fault.find(tableEnding);
    std::string_view table = fault.substr(0, ending), rest = fault.substr(ending + tableEnding.size());
    if (!table.ends_with(english)) return fmt::format("{}{}", fileOf(table), rest);
    table.remove_suffix(english.size());
    // The line in the built English table is of no use, as its source is laid out differently.
    // From ":6: id 7: ..." this leaves "id 7: ...", and the "7" in it is then searched for.
    rest.remove_prefix(std::min(rest.find(": ") + 2, rest.size()));
    const std::string_view row = rest.substr(0, rest.find(':'));
    return fmt::format("{}: {}", placeOfEnglish(table, row.substr(row.find(' ') + 1)), rest);
  }

  // "ResBuff 7: ..." or "ResBuff: ..."
  std::string placeOfRow(std::string_view fault, std::string_view table, const std::vector<Row>& rows) const {
    // Skips the name and the space after it. The minimum keeps substr() from throwing if the fault
    // is nothing but the name.
    const std::string_view key = fault.substr(std::min(table.size() + 1, fault.size()));
    const Row* found = nullptr;
    // Neither loop stops at a match, so the last one wins. The second loop comes later because a
    // full key such as "7, 0" is more exact than the "7" of the first column, which several rows
    // may share.
    for (const Row& row : rows)
      if (beginsWithNumber(key, row.name)) found = &row;
    for (const Row& row : rows)  // The last one is the repetition, if a row is listed twice.
      if (row.key.find(',') != row.key.npos && beginsWithNumber(key, row.key)) found = &row;
    if (!found) return fmt::format("{}: {}", fileOf(table), fault);
    if (fault.substr(0, fault.find(':')).ends_with(" in English"))
      return fmt::format("{}: {}", placeOfEnglish(table, found->name), fault);
    return fmt::format("{}:{}: {}", fileOf(table), found->line, fault);
  }

  // "builtin/SO/EffectSOs/Fx_heal.json:4: ..."
  std::string placeInFile(std::string_view fault) const {
    const std::string_view file = fault.substr(0, fault.find(':'));
    std::error_code unreadable;
    // The first folder that really has the file wins. The last prefix is empty and fits any path,
    // so what isn't found elsewhere is tried among the templates.
    for (const auto& [built, source] : copiedFolders)
      if (file.starts_with(built))
        if (const auto path = sources_ / source / file.substr(built.size());
            std::filesystem::is_regular_file(path, unreadable))
          return path.string().append(fault.substr(file.size()));
    return std::string(fault);
  }

  std::string fileOf(std::string_view table) const { return (sources_ / "tables" / table).string() + ".json"; }

  // The English texts are listed by row, and not all rows have one.
  std::string placeOfEnglish(std::string_view table, std::string_view row) const {
    std::string path = (sources_ / "tables/english" / table).string() + ".json";
    // The quotes and the colon belong to the search, so that row 7 isn't found in "17" or in a
    // text.
    const std::string key = fmt::format("\"{}\":", row);
    std::ifstream file(path);
    std::string text;
    for (int line = 1; std::getline(file, text); ++line)
      if (text.find(key) != text.npos) return fmt::format("{}:{}", path, line);
    // Without an entry for the row, the file alone has to do.
    return path;
  }

  const std::filesystem::path sources_;
  std::map<std::string_view, std::vector<Row>> rows_;  // by table
};

// The English tables repeat all columns that are no texts.
bool isRepeated(const std::vector<std::string>& faults, std::string fault) {
  // "ResBuff_en.asset:6: x" is dropped if "ResBuff.asset:6: x" is in the list as well. The fault
  // is passed by value, because erase() changes it.
  const std::size_t suffix = fault.find(fmt::format("{}{}:", english, tableEnding));
  if (suffix == fault.npos) return false;
  return std::ranges::find(faults, fault.erase(suffix, english.size())) != faults.end();
}

}  // namespace

std::vector<std::string> placedInSources(const std::vector<std::string>& faults, const engine::Assets& assets,
                                         const std::filesystem::path& sources) {
  const SourcePlaces places(assets, sources);
  std::vector<std::string> placed;
  for (const std::string& fault : faults) {
    if (isRepeated(faults, fault)) continue;
    std::string line = places.place(fault);
    // Different faults can become the same line once they are placed. The first one stays, and the
    // order is kept.
    if (std::ranges::find(placed, line) == placed.end()) placed.push_back(std::move(line));
  }
  return placed;
}

}  // namespace game
