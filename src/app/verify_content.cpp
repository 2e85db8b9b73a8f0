#include "app/verify_content.h"

#include <fmt/format.h>

#include <optional>
#include <stdexcept>
#include <string>

#include "engine/assets/assets.h"
#include "engine/assets/document_asset.h"
#include "engine/files/checksum.h"

namespace game {

void verifyContent(const std::filesystem::path& folder) {
  const auto failure = [&](std::string_view name, std::string_view problem) {
    return std::runtime_error(fmt::format("{} is {}.\nInstall the game again, or build it with ./play.",
                                          (folder / name).string(), problem));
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
