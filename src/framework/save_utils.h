// The player's one save file: a record as JSON, encrypted under a key of this device. Each save is written beside
// the old one and put in its place, and the old one stays as the backup, so that there is a whole save at any
// moment. Whatever can't be read is kept aside under another name, and the backup takes its place. Nothing here
// stops the game: failures are logged and answered. Belongs to the running game.
//
//   Save00              the save
//   Save00_bak          the one before it
//   Save00_unreadable   what was damaged, or came from another device
#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string_view>

#include "engine/data/fields.h"
#include "engine/files/cipher.h"
#include "framework/current.h"

namespace game {

class SaveUtils : public Current<SaveUtils> {
 public:
  // `folder` must be writable; `device` names this installation (see engine::deviceIdentifier).
  SaveUtils(const std::filesystem::path& folder, std::string_view device, std::string_view salt = "FernPigeon");

  // False when the old save is still the one that counts: the disk is full, the folder is read-only.
  template <class T>
  bool SaveToJson(const T& record) {
    return save(T::fields(), &record);
  }

  // None when there is no usable save.
  template <class T>
  std::optional<T> LoadFromJson() {
    std::optional<T> record;
    const bool loaded = load([&](engine::Value from, engine::Findings& findings) {
      return T::fields().read(&record.emplace(), from, findings);
    });
    return loaded ? std::move(record) : std::nullopt;
  }

 private:
  using Read = std::function<bool(engine::Value from, engine::Findings& findings)>;

  bool save(const engine::Fields& fields, const void* record);
  bool load(const Read& read);
  bool loadFile(const std::filesystem::path& path, const Read& read);

  std::filesystem::path savePath_;
  std::filesystem::path backupPath_;
  engine::Cipher cipher_;
};

}  // namespace game
