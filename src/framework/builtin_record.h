// Reads one record from a file in the bundle "builtin", which is always open. A missing or invalid field keeps its
// default.
#pragma once

#include <string>
#include <string_view>

#include "engine/assets/document_asset.h"
#include "engine/data/fields.h"

namespace game {

template <class T>
T readBuiltin(engine::Assets& assets, std::string_view path, engine::Findings& findings) {
  T record;
  if (const auto document = assets.load<engine::Document>(engine::Assets::builtin, path))
    T::fields().read(&record, document->root(), findings);
  else
    findings.add({}, {}, "can't be read");
  return record;
}

// Logs the findings as warnings.
template <class T>
T readBuiltin(engine::Assets& assets, std::string_view path = T::path) {
  engine::Findings findings{std::string(path)};
  T record = readBuiltin<T>(assets, path, findings);
  findings.logAll();
  return record;
}

}  // namespace game
