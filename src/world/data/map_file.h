// A file of a level, room or style as an asset of the bundle "builtin". It is read once and stays for the whole
// game, so rooms may keep pointers into its record. Its faults are kept for LevelCheck to report.
#pragma once

#include <fmt/format.h>

#include <memory>
#include <string>
#include <string_view>

#include "engine/assets/assets.h"
#include "engine/data/fields.h"

namespace game {

template <class T>
struct MapFile {
  explicit MapFile(const std::string& path) : findings(path) {}
  T record;
  engine::Findings findings;

  static std::string pathOf(std::string_view name) { return fmt::format("{}/{}.json", T::folder, name); }

  // Returns null if the file is missing or is no JSON.
  static const MapFile* load(engine::Assets& assets, std::string_view path) {
    return assets.load<MapFile>(engine::Assets::builtin, path).get();
  }
};

}  // namespace game

template <class T>
struct engine::AssetKind<game::MapFile<T>> {
  static std::shared_ptr<const game::MapFile<T>> load(std::string_view bytes, const AssetSource& from) {
    const auto document = Document::parse(bytes, from.file());
    if (!document) return nullptr;
    auto file = std::make_shared<game::MapFile<T>>(std::string(from.path));
    file->findings.keepsReferences = true;
    T::fields().read(&file->record, document->root(), file->findings);
    return file;
  }
};
