// A content file that a tool changes: a JSON file of the bundle "builtin", read from the folder that the developer
// names if it is there, and otherwise from the game. Only what the tool replaces is written anew, so comments and
// all other values stay.
#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/data/document.h"

namespace engine {
class Assets;
class JsonWriter;
}  // namespace engine

namespace game {

class ContentFile {
 public:
  // Returns null and logs which file is missing or malformed.
  static std::unique_ptr<ContentFile> open(engine::Assets& assets, const std::filesystem::path& folder,
                                           const std::string& path);

  engine::Value root() const { return document_->root(); }

  // Replaces the value at a path such as {"highWalls", "0"}, whose last key may be new.
  using Write = std::function<void(engine::JsonWriter&)>;
  void replace(const std::vector<std::string>& path, const Write& write);

  // Writes the file into the folder, through a temporary file. Returns false and logs the reason if that fails.
  bool save() const;

 private:
  std::filesystem::path folder_;
  std::string path_;
  std::shared_ptr<const engine::Document> document_;
};

// JSON as people write it here: a value that fits on a line stays on it.
std::string layOut(engine::Value value);

}  // namespace game
