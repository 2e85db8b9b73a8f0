// Reads and writes whole files on the player's machine. Failures are returned, never thrown.
#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Returns nullopt for anything but a regular file that can be read to its end.
std::optional<std::string> readFile(const std::filesystem::path& path);

// Replaces a file atomically: writes a temporary file, flushes it to disk and renames it to `path`. Even after a
// power cut the file has either the old or the new content. With `backup`, the old file is kept under that name.
// Returns false if nothing was changed, for example because the folder is read-only or the disk is full.
bool replaceFile(const std::filesystem::path& path, std::string_view content,
                 const std::filesystem::path& backup = {});

// Returns the game's writable folder under XDG_DATA_HOME, and creates it if it is missing.
std::filesystem::path playerFolder(std::string_view game);

// A new, unique folder that the destructor removes with all its content.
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

// Claims an existing folder until the destructor runs or the process ends, however it ends. It leaves no file.
class FolderLock {
 public:
  explicit FolderLock(const std::filesystem::path& folder);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

  // Whether another FolderLock holds the folder. It is false on a file system that has no locks.
  bool isTaken() const { return isTaken_; }

 private:
  int handle_;
  bool isTaken_;
};

}  // namespace engine
