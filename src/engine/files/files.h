// Whole files of the player's machine. Every failure is answered, none is thrown.
#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

std::optional<std::string> readFile(const std::filesystem::path& path);

// Writes beside `path`, flushes to the disk and renames over it, so that a reader (or a machine without power)
// finds either the old content or the new. With `backup`, the old file stays under that name.
// False when nothing was changed: the folder is read-only, the disk is full.
bool replaceFile(const std::filesystem::path& path, std::string_view content,
                 const std::filesystem::path& backup = {});

// Where the game may write: the player's data folder (XDG_DATA_HOME), created when missing.
std::filesystem::path playerFolder(std::string_view game);

// A new folder that nobody else uses, removed with all its content when this ends.
class TemporaryFolder {
 public:
  TemporaryFolder();
  ~TemporaryFolder();
  TemporaryFolder(const TemporaryFolder&) = delete;
  TemporaryFolder& operator=(const TemporaryFolder&) = delete;
  const std::filesystem::path& path() const { return path_; }

 private:
  std::filesystem::path path_;
};

// A random name for this installation, made once and kept in `folder`. The machine's own identifiers change
// with updates and would orphan what was encrypted under them.
std::string deviceIdentifier(const std::filesystem::path& folder);

}  // namespace engine
