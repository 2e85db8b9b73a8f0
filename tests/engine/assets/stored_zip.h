// Builds an uncompressed zip file, which is enough to test bundles in their shipped form.
#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace engine {

inline std::string storedZip(const std::map<std::string, std::string>& files) {
  const auto number = [](std::size_t value, int bytes) {
    std::string text;
    for (int i = 0; i < bytes; ++i) text += static_cast<char>(value >> (8 * i));
    return text;
  };
  std::string content, directory;
  for (const auto& [name, bytes] : files) {
    // Version, flags, method (stored), time, date, checksum (not verified), sizes, length of the name.
    const std::string shared = number(10, 2) + number(0, 4) + number(0x5A210000, 4) + number(0, 4) +
                               number(bytes.size(), 4) + number(bytes.size(), 4) + number(name.size(), 2) +
                               number(0, 2);
    directory +=
        "PK\1\2" + number(10, 2) + shared + number(0, 4) + number(0, 6) + number(content.size(), 4) + name;
    content += "PK\3\4" + shared + name + bytes;
  }
  const std::string count = number(files.size(), 2);
  return content + directory + "PK\5\6" + number(0, 4) + count + count + number(directory.size(), 4) +
         number(content.size(), 4) + number(0, 2);
}

}  // namespace engine
