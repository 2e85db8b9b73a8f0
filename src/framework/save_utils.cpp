#include "framework/save_utils.h"

#include <fmt/format.h>

#include <stdexcept>
#include <system_error>
#include <utility>

#include "engine/core/log.h"
#include "engine/data/field_type.h"
#include "engine/data/json_writer.h"
#include "engine/files/files.h"
#include "framework/save_folder.h"

namespace game {
namespace {

namespace fs = std::filesystem;

constexpr int keyRounds = 1000;

bool fileExists(const fs::path& path) {
  std::error_code error;
  return fs::exists(path, error);
}

bool move(const fs::path& from, const fs::path& to) {
  std::error_code error;
  fs::rename(from, to, error);
  if (error) engine::logError("{} can't be renamed to {}: {}", from.string(), to.string(), error.message());
  return !error;
}

// Renames an unreadable file to an unused name. Returns false if the rename fails.
bool quarantine(const fs::path& path) {
  fs::path aside = path.parent_path() / "Save00_unreadable";
  for (int number = 2; fileExists(aside); ++number)
    aside = path.parent_path() / fmt::format("Save00_unreadable{}", number);
  if (!move(path, aside)) return false;
  engine::logNotice("{}: kept as {}", path.string(), aside.string());
  return true;
}

}  // namespace

SaveUtils::SaveUtils(const SaveFolder& folder, std::string_view salt)
    : SaveUtils(folder.path(), folder.device(), salt) {
  folder_ = &folder;
  if (hasAnotherKey())
    throw std::runtime_error(
        fmt::format("{} is not the key to your saves, which were left as they are.\nDoes it come from another "
                    "machine? Restore the file, or move its folder away to start a new game.",
                    (folder.path() / "device").string()));
}

SaveUtils::SaveUtils(const fs::path& folder, std::string_view device, std::string_view salt)
    : savePath_(folder / "Save00"), backupPath_(folder / "Save00_bak"), cipher_(device, salt, keyRounds) {}

// A save that was damaged can still be told from one with another key by its beginning.
bool SaveUtils::hasAnotherKey() const {
  bool isAnyWhole = false;
  for (const fs::path& path : {savePath_, backupPath_}) {
    const std::string beginning = cipher_.beginningOf(engine::readFile(path).value_or(""));
    if (beginning.starts_with("{\"")) return false;
    isAnyWhole = isAnyWhole || !beginning.empty();
  }
  return isAnyWhole;
}

bool SaveUtils::save(const engine::Fields& fields, const void* record) {
  engine::JsonWriter text;
  fields.write(record, text);
  return write(cipher_.encrypt(text.text()));
}

// This writes what the failed save held, and not the profile as it is now, which may be in the middle of a step.
void SaveUtils::Update(float seconds) {
  if (unsaved_.empty()) return;
  sinceFailure_ += seconds;
  if (sinceFailure_ >= retryInterval) write(unsaved_);
}

bool SaveUtils::write(std::string content) {
  const bool wasFailing = !unsaved_.empty();
  const bool hasKey = !folder_ || folder_->storeDevice();
  if (hasKey && engine::replaceFile(savePath_, content, backupPath_)) {
    if (wasFailing) engine::logNotice("{}: the game can be saved again", savePath_.string());
    unsaved_.clear();
    return true;
  }
  if (!wasFailing)
    engine::logError("{}: the game can't be saved{}", savePath_.string(),
                     hasKey ? "; is the disk full, or the folder read-only?"
                            : ", because its key can't be stored in the file 'device'");
  unsaved_ = std::move(content);
  sinceFailure_ = 0;
  return false;
}

bool SaveUtils::load(const Read& read) {
  hasLostSave_ = false;
  const bool hasSave = fileExists(savePath_);
  if (hasSave && loadFile(savePath_, read)) return true;
  const bool hasBackup = fileExists(backupPath_);
  const bool backupIsGood = hasBackup && loadFile(backupPath_, read);

  // Rename files only after both have been tried. If the game is killed between two of the renames below, the next
  // start finds only the backup and loads that.
  const bool isSaveAside = hasSave && quarantine(savePath_);
  if (isSaveAside && backupIsGood) move(backupPath_, savePath_);
  const bool isBackupAside = hasBackup && !backupIsGood && quarantine(backupPath_);
  hasLostSave_ = !backupIsGood && (isSaveAside || isBackupAside);
  return backupIsGood;
}

bool SaveUtils::loadFile(const fs::path& path, const Read& read) {
  const std::optional<std::string> content = engine::readFile(path);
  const std::optional<std::string> text = content ? cipher_.decrypt(*content) : std::nullopt;
  std::string problem = path.string() + ": was damaged";
  const auto document = text ? engine::Document::parse(*text, path.string(), &problem) : nullptr;
  if (!document) {
    engine::logNotice("{}", problem);
    return false;
  }
  engine::Findings findings(path.string());
  findings.ignoresUnknownKeys = true;
  const bool isValid = read(document->root(), findings);
  for (const auto& [where, what] : findings.entries()) engine::logNotice("{}: {}", where, what);
  return isValid;
}

}  // namespace game
