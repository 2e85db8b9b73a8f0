#include "framework/save_folder.h"

#include <fmt/format.h>

#include <random>
#include <sstream>
#include <stdexcept>
#include <system_error>

namespace game {
namespace {

namespace fs = std::filesystem;

constexpr const char* deviceFile = "device";
constexpr std::size_t deviceDigits = 32;

const fs::path& createdFolder(const fs::path& folder) {
  std::error_code error;
  fs::create_directories(folder, error);
  if (!error) return folder;
  throw std::runtime_error(
      fmt::format("The save folder {} can't be created: {}.", folder.string(), error.message()));
}

// A file that can't be examined, or a link that leads nowhere, is not missing.
bool isMissing(const fs::path& file) {
  std::error_code error;
  return fs::symlink_status(file, error).type() == fs::file_type::not_found;
}

bool holdsSaves(const fs::path& folder) {
  for (const fs::directory_entry& entry : fs::directory_iterator(folder))
    if (entry.path().filename().string().starts_with("Save00")) return true;
  return false;
}

// Returns "" unless the file holds a whole identifier. An editor may have added blanks around it.
std::string readDevice(const fs::path& file) {
  std::istringstream words(engine::readFile(file).value_or(""));
  std::string device, more;
  words >> device >> more;
  const bool isHex = device.find_first_not_of("0123456789abcdef") == device.npos;
  if (!isHex || device.size() != deviceDigits || !more.empty()) device.clear();
  return device;
}

std::string newDevice() {
  std::random_device random;
  std::string device;
  while (device.size() < deviceDigits) device += fmt::format("{:08x}", random());
  return device;
}

}  // namespace

SaveFolder::SaveFolder(const fs::path& folder) : path_(createdFolder(folder)), lock_(folder) {
  if (lock_.isTaken())
    throw std::runtime_error(fmt::format("The game is already running with the saves in {}.", path_.string()));

  const fs::path file = path_ / deviceFile;
  const bool isNew = isMissing(file) && !holdsSaves(path_);
  device_ = isNew ? newDevice() : readDevice(file);
  if (device_.empty())
    throw std::runtime_error(
        fmt::format("{} {}.\nIt holds the key to your saves, which were left as they are.\n"
                    "Restore the file, or move its folder away to start a new game.",
                    file.string(), isMissing(file) ? "is missing" : "is damaged or can't be read"));

  // A save that can't be opened may be intact. Loading would set it aside as damaged and start a new profile.
  for (const fs::path& save : {path_ / "Save00", path_ / "Save00_bak"})
    if (!isMissing(save) && !engine::readFile(save))
      throw std::runtime_error(fmt::format("{} can't be read. Your saves were left as they are.", save.string()));
}

bool SaveFolder::storeDevice() const {
  const fs::path file = path_ / deviceFile;
  return isMissing(file) ? engine::replaceFile(file, device_) : readDevice(file) == device_;
}

}  // namespace game
