// Definitions that lie each in a file of its own in one folder of the bundle "builtin", known by the files' names.
// The manager of their kind reads them all when the game loads; the content check does it as well, and keeps what
// they refer to.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/assets/document_asset.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"

namespace game {

template <class Info>
struct InfoFolder {
  std::map<std::string, Info, std::less<>> infos;
  std::vector<engine::Findings> findings;  // of each file
};

// `twice`: what is said, with the name, of a second file of one name. The first one counts.
template <class Info>
InfoFolder<Info> readInfoFolder(engine::Assets& assets, std::string_view twice = {},
                                bool keepsReferences = false) {
  InfoFolder<Info> all;
  for (const auto& [name, document] : assets.loadFolder<engine::Document>(engine::Assets::builtin, Info::folder)) {
    const auto [entry, isNew] = all.infos.try_emplace(name);
    if (!isNew) {
      engine::logError("{}{}", twice, name);
      continue;
    }
    engine::Findings& findings = all.findings.emplace_back(document->file());
    findings.keepsReferences = keepsReferences;
    Info::fields().read(&entry->second, document->root(), findings);
  }
  return all;
}

}  // namespace game
