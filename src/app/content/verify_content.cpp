#include "app/content/verify_content.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>
#include <stdexcept>
#include <string>

#include "engine/assets/assets.h"
#include "engine/assets/document_asset.h"
#include "engine/files/checksum.h"

namespace game {
namespace {

// A bundle that is missing is taken to have been a zip file if others are.
bool isZipped(const std::filesystem::path& folder, std::string_view bundle) {
  std::error_code unreadable;
  if (std::filesystem::is_directory(folder / bundle, unreadable)) return false;
  return std::ranges::any_of(std::filesystem::directory_iterator(folder, unreadable),
                             [](const auto& entry) { return entry.path().extension() == ".zip"; });
}

// Says where the player finds a bundle ("ui") or one of its files ("ui/UI/Boot.json").
std::string placeOf(const std::filesystem::path& folder, std::string_view name) {
  const std::size_t slash = name.find('/');
  const std::string_view bundle = name.substr(0, slash);
  if (!isZipped(folder, bundle)) return (folder / name).string();
  const std::string zip = (folder / bundle).string() + ".zip";
  return slash == name.npos ? zip : fmt::format("{} in {}", name.substr(slash + 1), zip);
}

}  // namespace

void verifyContent(const std::filesystem::path& folder) {
  const auto failure = [&](std::string_view name, std::string_view problem) {
    return std::runtime_error(fmt::format("{} is {}.\nInstall the game again, or build it with ./play.",
                                          placeOf(folder, name), problem));
  };
  constexpr std::string_view unreadable = "missing or can't be read";

  engine::Assets assets(folder);
  if (!assets.isOpen(engine::Assets::builtin)) throw failure(engine::Assets::builtin, unreadable);
  const auto checksums = assets.load<engine::Document>(engine::Assets::builtin, "checksums.json");
  if (!checksums || !checksums->root().isRecord()) throw failure("builtin/checksums.json", "missing or damaged");

  for (const engine::Value checksum : checksums->root()) {
    const std::string_view file = checksum.key();  // "ui/UI/Boot.json"
    const std::size_t slash = file.find('/');
    const std::string_view bundle = file.substr(0, slash);
    if (!assets.open(bundle)) throw failure(bundle, unreadable);
    const std::optional<std::string> content = assets.read(bundle, file.substr(slash + 1));
    if (!content) throw failure(file, unreadable);
    if (engine::checksumOf(*content) != checksum.text()) throw failure(file, "damaged");
  }
}

}  // namespace game
