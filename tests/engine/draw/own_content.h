// A temporary content folder that a test fills and reads through Assets. Use only one at a time.
#pragma once

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <string>

#include "engine/assets/assets.h"

namespace engine {

class OwnContent {
 public:
  OwnContent() {
    std::string name = (std::filesystem::temp_directory_path() / "drawXXXXXX").string();
    folder_ = mkdtemp(name.data());
    std::filesystem::create_directories(file("Fonts"));
  }
  ~OwnContent() { std::filesystem::remove_all(folder_); }
  OwnContent(const OwnContent&) = delete;
  OwnContent& operator=(const OwnContent&) = delete;

  const std::filesystem::path& folder() const { return folder_; }
  std::filesystem::path file(std::string_view path) const { return folder_ / Assets::builtin / path; }
  void write(std::string_view path, std::string_view content) const {
    std::ofstream(file(path), std::ios::binary) << content;
  }

 private:
  std::filesystem::path folder_;
};

}  // namespace engine
