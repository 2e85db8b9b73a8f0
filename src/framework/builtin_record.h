// Reads settings that are needed before any other bundle is opened: one record from the file `T::path` in the
// bundle "builtin". A missing or invalid field logs a warning and keeps its default.
#pragma once

#include <string>

#include "engine/assets/assets.h"
#include "engine/data/field_type.h"

namespace game {

template <class T>
T readBuiltin(engine::Assets& assets) {
  T record;
  engine::Findings findings{std::string(T::path)};
  if (const auto document = assets.load<engine::Document>(engine::Assets::builtin, T::path))
    T::fields().read(&record, document->root(), findings);
  else
    findings.add({}, {}, "can't be read");
  findings.logAll();
  return record;
}

}  // namespace game
