// Reads the duration of an Ogg Vorbis or uncompressed WAV file from its headers, without decoding it and without
// an audio device. For any input, the result is either a positive length or a problem.
#pragma once

#include <string_view>

namespace engine {

struct SoundLength {
  float seconds = 0;
  std::string_view problem = {};  // such as "is cut off"; empty on success
};

SoundLength soundLength(std::string_view bytes);

}  // namespace engine
