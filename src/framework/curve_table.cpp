/*
 * Reads the curves in two steps: the file's text is parsed into a document, and the list in
 * fields() then maps that document onto a CurveSO. Problems are collected in one Findings object
 * and logged together at the end.
 */
#include "framework/curve_table.h"

#include <fmt/format.h>

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "framework/game_config.h"

namespace game {

std::string CurveSO::path() { return fmt::format("{}CurveSO.asset", FrameworkConfig::CommonSOPath); }

const engine::Fields& CurveSO::fields() {
  static const engine::Fields list = engine::Fields::of<CurveSO>({
      {"Curves", &CurveSO::Curves, "speed over time; referenced by index, from 0"},
  });
  return list;
}

CurveSO readCurves(const engine::Assets& assets) {
  CurveSO curves;
  engine::Findings findings{CurveSO::path()};
  const std::optional<std::string> text = assets.read("common", CurveSO::path());
  // Without text, `document` is null as well, so the curves stay empty and this is the only
  // finding.
  if (!text) findings.add({}, {}, "is missing");
  if (const auto document = text ? engine::Document::parse(*text, CurveSO::path()) : nullptr)
    CurveSO::fields().read(&curves, document->root(), findings);
  findings.logAll();
  return curves;
}

}  // namespace game
