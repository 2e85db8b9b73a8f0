// Sounds for tests: one that the content build made, and WAV files of any length.
#pragma once

#include <fstream>
#include <iterator>
#include <string>

namespace engine {

inline std::string clickSound() {
  std::ifstream file(CONTENT_FOLDER "/audio/Assets/Audio/ui_click.ogg", std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

// A silent one, with one byte for each sample.
inline std::string wavSound(float seconds, std::uint32_t rate = 8000) {
  const auto number = [](std::uint32_t value, int size) {
    std::string bytes;
    for (; size > 0; --size, value >>= 8) bytes += static_cast<char>(value & 0xff);
    return bytes;
  };
  const auto samples = static_cast<std::uint32_t>(seconds * static_cast<float>(rate));
  return "RIFF" + number(36 + samples, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) +
         number(rate, 4) + number(rate, 4) + number(1, 2) + number(8, 2) + "data" + number(samples, 4) +
         std::string(samples, '\x80');
}

}  // namespace engine
