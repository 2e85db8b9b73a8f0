/*
 * Reads the base tables once and the localized ones when a language is first selected, and keeps
 * every set in one map by suffix. A language selected before Init() is only remembered; Init()
 * applies it at the end, once there are base tables to fall back on.
 */
#include "framework/tables/so_loader.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <cassert>

#include "engine/assets/assets.h"

namespace game {

bool SOLoader::Init() {
  assert(!base_ && "rows in use would be lost");
  if (!assets_.open("design")) {
    engine::logError("BundleManager.LoadBundle: Invalid bundle [design]. ");
    return false;
  }
  TableFiles files = readTables(assets_);
  for (const engine::Findings& findings : files.findings) findings.logAll();
  if (!files.missing.empty())
    engine::logError("SOLoader.Init: these tables are missing: {}", fmt::join(files.missing, ", "));
  if (!files.damaged.empty())
    engine::logError("SOLoader.Init: these tables are damaged: {}", fmt::join(files.damaged, ", "));
  // The base tables are stored under the empty suffix. Map nodes don't move, so this pointer stays
  // valid when languages are added later.
  base_ = &variants_.insert_or_assign({}, std::move(files.tables)).first->second;
  setLanguage(suffix_);
  return files.missing.empty() && files.damaged.empty();
}

void SOLoader::setLanguage(std::string_view suffix) {
  suffix_ = suffix;
  language_ = nullptr;
  if (suffix.empty() || !base_) return;
  const auto [variant, isNew] = variants_.try_emplace(suffix_);
  // Missing files are not reported here, since not every table has a localized variant. GetSO()
  // falls back to the base table.
  if (isNew) {
    TableFiles files = readTables(assets_, suffix);
    for (const engine::Findings& findings : files.findings) findings.logAll();
    variant->second = std::move(files.tables);
  }
  language_ = &variant->second;
}

}  // namespace game
