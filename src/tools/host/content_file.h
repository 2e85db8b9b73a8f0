// A content file that a tool changes: a JSON file of the bundle "builtin", read from the folder that the developer
// names if it is there, and otherwise from the game. Only the text of what the tool replaces is written anew; all
// other text stays as it is.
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
  engine::Value at(const std::vector<std::string>& path) const;  // as in {"highWalls", "0"}; null if it is missing

  // Replaces the value at a path. The last key may be a new one of a record.
  using Write = std::function<void(engine::JsonWriter&)>;
  void replace(const std::vector<std::string>& path, const Write& write);

  // Writes the file into the folder, through a temporary file. Returns false and logs the reason if that fails.
  bool save() const;

 private:
  std::filesystem::path folder_;
  std::string path_, text_;
  std::shared_ptr<const engine::Document> document_;
};

}  // namespace game
