// Loads definitions that are stored one per file in a folder of the bundle "builtin", keyed by file name. Their
// manager reads them all when the game loads. The content check reads them too, and keeps their references.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/assets/assets.h"
#include "engine/assets/document_asset.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"

namespace game {

template <class Info>
struct InfoFolder {
  std::map<std::string, Info, std::less<>> infos;
  std::vector<engine::Findings> findings;  // one per file
};

// `twice` is the error message, followed by the name, for a second file with the same name. The first file is
// used.
template <class Info>
InfoFolder<Info> readInfoFolder(engine::Assets& assets, std::string_view twice = {},
                                bool keepsReferences = false) {
  InfoFolder<Info> all;
  for (const auto& [name, document] : assets.loadFolder<engine::Document>(engine::Assets::builtin, Info::folder)) {
    engine::Findings& findings = all.findings.emplace_back(document->file());
    findings.keepsReferences = keepsReferences;
    const auto [entry, isNew] = all.infos.try_emplace(name);
    if (!isNew) {
      engine::logError("{}{}", twice, name);
      findings.add({}, {}, "another file has the same name");
      continue;
    }
    Info::fields().read(&entry->second, document->root(), findings);
  }
  return all;
}

}  // namespace game
