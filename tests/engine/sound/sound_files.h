// Sounds for tests: one from the content build, and synthetic Ogg and WAV files of any length.
#pragma once

#include <fstream>
#include <iterator>
#include <string>

namespace engine {

inline std::string clickSound() {
  std::ifstream file(CONTENT_FOLDER "/audio/Assets/Audio/ui_click.ogg", std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

inline std::string numberBytes(std::uint64_t value, int size) {
  std::string bytes;
  for (; size > 0; --size, value >>= 8) bytes += static_cast<char>(value & 0xff);
  return bytes;
}

// Returns an Ogg Vorbis container with valid headers but no playable data.
inline std::string oggSound(std::uint64_t samples, std::uint32_t rate = 8000) {
  const auto page = [](std::uint64_t position, const std::string& packet) {
    return "OggS" + numberBytes(0, 2) + numberBytes(position, 8) + numberBytes(7, 4) + numberBytes(0, 8) +
           numberBytes(1, 1) + numberBytes(packet.size(), 1) + packet;
  };
  const std::string first = "\x01vorbis" + numberBytes(0, 4) + numberBytes(1, 1) + numberBytes(rate, 4);
  return page(0, first + std::string(14, 0)) + page(samples, "sound") + page(~std::uint64_t{0}, "more");
}

// Returns an 8-bit mono WAV file in which all samples are the same; by default it is silent.
inline std::string wavSound(float seconds, std::uint32_t rate = 8000, char sample = '\x80') {
  const auto samples = static_cast<std::uint32_t>(seconds * static_cast<float>(rate));
  return "RIFF" + numberBytes(36 + samples, 4) + "WAVEfmt " + numberBytes(16, 4) + numberBytes(1, 2) +
         numberBytes(1, 2) + numberBytes(rate, 4) + numberBytes(rate, 4) + numberBytes(1, 2) + numberBytes(8, 2) +
         "data" + numberBytes(samples, 4) + std::string(samples, sample);
}

}  // namespace engine
