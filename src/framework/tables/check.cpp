#include "framework/tables/check.h"

#include <fmt/format.h>

#include "engine/assets/assets.h"
#include "framework/tables/rows/card_tables.h"
#include "framework/tables/rows/guide_tables.h"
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
  for (const ResGuide& row : rowsOf<ResGuideSO>(tables))
    names["tutorial chapter"].insert(fmt::format("{}", row.chapterID));
  return names;
}

// Adds what was found while the files were read, and looks up the references between tables.
void addFindings(TableFiles& files, TableCheck& check) {
  for (engine::Findings& findings : files.findings) {
    check.findings.insert(check.findings.end(), findings.entries().begin(), findings.entries().end());
    for (engine::Findings::Reference& reference : findings.references) {
      const auto known = check.names.find(reference.kind);
      if (known == check.names.end())
        check.references.push_back(std::move(reference));
      else if (!known->second.contains(reference.name))
        check.findings.push_back(
            {reference.where, fmt::format("there is no {} {}", reference.kind, reference.name)});
    }
  }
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
  check.names = namesOf(files.tables);
  // The English tables have the same rows with different texts and pictures, and may have errors of their own.
  TableFiles english = readTables(assets, "_en", true);
  addFindings(files, check);
  addFindings(english, check);

  checkRules({files.tables, check.names, check.findings});
  checkKeywords({english.tables, check.names, check.findings, "English"});
  return check;
}

}  // namespace game
