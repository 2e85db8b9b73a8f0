// Reads and writes the player's save file: one JSON record, encrypted with a key derived from this device. A new
// save is written beside the old one and then renamed into place, and the old one becomes the backup, so a
// complete save always exists. An unreadable save is kept under another name and the backup replaces it. Failures
// are logged and returned, and never stop the game. What could not be written is kept and tried again. Owned by
// the running game.
//
//   Save00              the save
//   Save00_bak          the previous save
//   Save00_unreadable   a save that was damaged
#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/fields.h"
#include "engine/data/fields_fwd.h"
#include "engine/files/cipher.h"
#include "framework/current.h"

namespace game {

class SaveFolder;

class SaveUtils : public Current<SaveUtils> {
 public:
  // Before each save, it makes sure that the folder's identifier is stored. `folder` must outlive it. Throws a
  // std::runtime_error with a message for the player, and changes no file, if the saves have another key.
  SaveUtils(const SaveFolder& folder, std::string_view salt);
  // For a caller that keeps the identifier `device` itself.
  SaveUtils(const std::filesystem::path& folder, std::string_view device, std::string_view salt);

  // Returns false if writing fails (the disk is full or the folder is read-only). The old save then stays valid,
  // and Update() tries again. The log names only the first failure, and the end of the trouble.
  template <class T>
  bool SaveToJson(const T& record) {
    return save(T::fields(), &record);
  }

  static constexpr float retryInterval = 5;  // seconds
  void Update(float seconds);                // call in every frame, with its length
  bool isFailing() const { return !unsaved_.empty(); }

  // Returns nullopt if there is no usable save. A record that isn't sound counts as damaged.
  template <class T>
  std::optional<T> LoadFromJson(bool (*isSound)(const T&) = [](const T&) { return true; }) {
    std::optional<T> record;
    const bool loaded = load([&](engine::Value from, engine::Findings& findings) {
      return T::fields().read(&record.emplace(), from, findings) && isSound(*record);
    });
    return loaded ? std::move(record) : std::nullopt;
  }
  // Whether the last load found only damaged files, and kept one as Save00_unreadable. A good backup loses no more
  // than the latest change.
  bool hasLostSave() const { return hasLostSave_; }

 private:
  using Read = std::function<bool(engine::Value from, engine::Findings& findings)>;

  bool hasAnotherKey() const;
  bool save(const engine::Fields& fields, const void* record);
  bool write(std::string content);
  bool load(const Read& read);
  bool loadFile(const std::filesystem::path& path, const Read& read);

  const SaveFolder* folder_ = nullptr;
  std::filesystem::path savePath_;
  std::filesystem::path backupPath_;
  engine::Cipher cipher_;
  bool hasLostSave_ = false;
  std::string unsaved_;  // the content of a save that failed; empty if there is none
  float sinceFailure_ = 0;
};

}  // namespace game
