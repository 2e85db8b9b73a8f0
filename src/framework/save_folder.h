// The folder of the player's saves, which one game at a time may use, and the identifier from which their key is
// derived. The identifier is random, made once and kept in the file "device": the machine's own identifiers can
// change with updates. Without it no save can be read, so an existing file is never replaced, and no new
// identifier is made while saves exist. Owned by the running game.
#pragma once

#include <filesystem>
#include <string>

#include "engine/files/files.h"

namespace game {

class SaveFolder {
 public:
  // Creates the folder if it is missing. Throws a std::runtime_error with a message for the player, and changes no
  // file, if that fails, if another game uses the folder, if the identifier is lost, or if it or a save can't be
  // read.
  explicit SaveFolder(const std::filesystem::path& folder);

  const std::filesystem::path& path() const { return path_; }
  const std::string& device() const { return device_; }

  // Writes the file "device" unless it exists. Returns whether it now holds this game's identifier.
  bool storeDevice() const;

 private:
  std::filesystem::path path_;
  engine::FolderLock lock_;
  std::string device_;
};

}  // namespace game
