#include "framework/tables/check.h"

#include <fmt/format.h>

#include "engine/assets/assets.h"
#include "framework/tables/rows/card_tables.h"
#include "framework/tables/rows/sound_tables.h"
#include "framework/tables/tables.h"

namespace game {
namespace {

// Collects every key that content may refer to, by reference kind.
TableNames namesOf(const Tables& tables) {
  TableNames names;
  for (std::size_t number = 0; number < tableNames().size(); ++number) {
    const std::vector<std::string> keys = keysOf(tables, number);
    names[tableNames()[number]].insert(keys.begin(), keys.end());
  }

  for (const ResAudio& row : rowsOf<ResAudioSO>(tables)) names[ResAudio::table].insert(row.name);
  for (const ResRogueCard& row : rowsOf<ResRogueCardSO>(tables))
    names["card group"].insert(fmt::format("{}", row.group));
  return names;
}

}  // namespace

TableCheck checkTables(engine::Assets& assets) {
  TableCheck check;
  if (!assets.open("design")) {
    check.findings.push_back({"design", "there is no such bundle"});
    return check;
  }
  TableFiles files = readTables(assets, {}, true);
  for (const std::string& name : files.missing) check.findings.push_back({name, "the table is missing"});

  const TableNames& names = check.names = namesOf(files.tables);
  for (engine::Findings& findings : files.findings) {
    check.findings.insert(check.findings.end(), findings.entries().begin(), findings.entries().end());
    for (engine::Findings::Reference& reference : findings.references) {
      const auto known = names.find(reference.kind);
      if (known == names.end())
        check.references.push_back(std::move(reference));
      else if (!known->second.contains(reference.name))
        check.findings.push_back(
            {reference.where, fmt::format("there is no {} {}", reference.kind, reference.name)});
    }
  }
  // The English tables have the same rows with different texts, and may have errors of their own.
  for (const engine::Findings& findings : readTables(assets, "_en").findings)
    check.findings.insert(check.findings.end(), findings.entries().begin(), findings.entries().end());

  checkRules({files.tables, names, check.findings});
  return check;
}

}  // namespace game
