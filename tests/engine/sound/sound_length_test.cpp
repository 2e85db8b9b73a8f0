#include "engine/sound/sound_length.h"

#include <gtest/gtest.h>

#include "sound_files.h"

namespace engine {
namespace {

TEST(SoundLength, ReadsOggFromItsLastPage) {
  const std::string click = clickSound();
  EXPECT_EQ(soundLength(click).problem, "");
  EXPECT_NEAR(soundLength(click).seconds, 0.04, 0.0005);
}

TEST(SoundLength, ReadsWavBehindOtherChunks) {
  EXPECT_FLOAT_EQ(soundLength(wavSound(0.5f)).seconds, 0.5f);
  std::string noted = wavSound(0.5f);
  noted.insert(12, std::string("LIST\x03\0\0\0abc\0", 12));  // an odd size is padded
  EXPECT_FLOAT_EQ(soundLength(noted).seconds, 0.5f);
}

TEST(SoundLength, NamesTheProblem) {
  const std::string click = clickSound();
  std::string long_ = click;
  long_[long_.rfind("OggS") + 11] = 1;  // the last sample's position
  std::string packed = wavSound(0.5f);
  packed[20] = 2;
  std::string noRate = wavSound(0.5f);
  noRate.replace(24, 4, 4, '\0');
  const std::pair<std::string, std::string_view> cases[] = {
      {"", "is neither Ogg nor WAV"},
      {"RIFF", "is neither Ogg nor WAV"},
      {"OggS", "is cut off"},
      {click.substr(0, click.size() - 1), "is cut off"},
      {click + "x", "is cut off"},
      {click + std::string(40, 'x'), "is damaged"},
      {long_, "claims to last for hours"},
      {wavSound(0.5f).substr(0, 40), "is cut off"},
      {wavSound(0), "holds no sound"},
      {noRate, "holds no sound"},
      {packed, "is packed"},
  };
  for (const auto& [bytes, problem] : cases) EXPECT_EQ(soundLength(bytes).problem, problem);
}

// Under the sanitizers: no byte of the headers, and no place to cut, leads outside of the file.
TEST(SoundLength, SurvivesDamage) {
  for (const std::string& sound : {clickSound(), wavSound(0.01f)}) {
    const std::size_t headers = std::min<std::size_t>(sound.size(), 200);
    for (std::size_t at = 0; at < headers; ++at) {
      soundLength(std::string(sound, 0, at));
      for (const char byte : {'\x00', '\x7f', '\xff'}) {
        std::string damaged = sound;
        damaged[at] = byte;
        const SoundLength length = soundLength(damaged);
        EXPECT_NE(length.seconds > 0, !length.problem.empty());
      }
    }
  }
}

}  // namespace
}  // namespace engine
