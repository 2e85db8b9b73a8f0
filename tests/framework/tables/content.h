// A game's content with nothing in it but tables: all of them are there and empty, until a test writes rows.
#pragma once

#include <filesystem>
#include <fstream>
#include <string>
#include <string_view>

#include "engine/files/files.h"
#include "framework/tables/tables.h"

namespace game {

class Content {
 public:
  Content() {
    for (std::string_view table : tableNames()) write(table, "[]");
    std::filesystem::create_directories(folder() / "builtin");
  }

  void write(std::string_view table, std::string_view rows) {
    writeFile("design/Assets/DesignData/" + std::string(table) + ".asset", rows);
  }
  void remove(std::string_view table) {
    std::filesystem::remove(folder() / "design/Assets/DesignData" / (std::string(table) + ".asset"));
  }
  void writeFile(const std::filesystem::path& path, std::string_view text) {
    std::filesystem::create_directories((folder() / path).parent_path());
    std::ofstream(folder() / path) << text;
  }
  const std::filesystem::path& folder() const { return folder_.path(); }

 private:
  engine::TemporaryFolder folder_;
};

}  // namespace game
