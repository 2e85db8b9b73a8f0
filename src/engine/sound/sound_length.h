// How long a sound file plays, read from its headers alone: Ogg Vorbis and plain WAV. It needs no sound device and
// decodes nothing. Whatever the bytes are, the answer is a length above zero or a problem.
#pragma once

#include <string_view>

namespace engine {

struct SoundLength {
  float seconds = 0;
  std::string_view problem = {};  // "is cut off"; empty when all is well
};

SoundLength soundLength(std::string_view bytes);

}  // namespace engine
