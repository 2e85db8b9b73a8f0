/*
 * Checks how the length of a sound is read from the bytes of an Ogg or WAV file, and which problem
 * is named when that fails. Most inputs are synthetic, so their length follows from the sample
 * count and rate, and the tests spoil them by cutting, inserting or overwriting bytes.
 */
#include "engine/sound/sound_length.h"

#include <gtest/gtest.h>

#include "engine/sound/sound_files.h"

namespace engine {
namespace {

TEST(SoundLength, ReadsOggFromItsLastPage) {
  // 4000 samples at 8000 a second. The page behind them has a position of all ones, which in Ogg
  // means that no packet ends there, so it must not count.
  EXPECT_FLOAT_EQ(soundLength(oggSound(4000)).seconds, 0.5f);
  const SoundLength real = soundLength(clickSound());
  EXPECT_EQ(real.problem, "");
  EXPECT_TRUE(real.seconds > 0.01f && real.seconds < 1) << real.seconds;
}

TEST(SoundLength, ReadsWavBehindOtherChunks) {
  EXPECT_FLOAT_EQ(soundLength(wavSound(0.5f)).seconds, 0.5f);
  std::string noted = wavSound(0.5f);
  noted.insert(12, std::string("LIST\x03\0\0\0abc\0", 12));  // an odd size is padded
  EXPECT_FLOAT_EQ(soundLength(noted).seconds, 0.5f);
}

TEST(SoundLength, NamesTheProblem) {
  const std::string ogg = oggSound(4000);
  std::string compressed = wavSound(0.5f);
  // Byte 20 starts the format code, where 1 stands for plain PCM; the sample rate is in bytes 24
  // to 27.
  compressed[20] = 2;
  std::string noRate = wavSound(0.5f);
  noRate.replace(24, 4, 4, '\0');
  const std::pair<std::string, std::string_view> cases[] = {
      {"", "is neither Ogg nor WAV"},
      {"RIFF", "is neither Ogg nor WAV"},
      {"OggS", "is cut off"},
      {ogg.substr(0, ogg.size() - 1), "is cut off"},
      {ogg + "x", "is cut off"},
      {ogg + std::string(40, 'x'), "is damaged"},
      {oggSound(std::uint64_t{1} << 40), "claims to last for hours"},
      {wavSound(0.5f).substr(0, 40), "is cut off"},
      {wavSound(0), "holds no sound"},
      {noRate, "holds no sound"},
      {compressed, "is compressed"},
      {oggSound(4000, 0), "holds no sound"},
      {"OggS" + std::string(60, 0), "is no Vorbis sound"},
  };
  for (const auto& [bytes, problem] : cases) EXPECT_EQ(soundLength(bytes).problem, problem);
}

// The sanitizers check that no damaged header byte and no truncation causes an out-of-bounds read.
TEST(SoundLength, SurvivesDamage) {
  for (const std::string& sound : {oggSound(4000), wavSound(0.01f)}) {
    const std::size_t headers = std::min<std::size_t>(sound.size(), 200);
    for (std::size_t at = 0; at < headers; ++at) {
      soundLength(std::string(sound, 0, at));
      for (const char byte : {'\x00', '\x7f', '\xff'}) {
        std::string damaged = sound;
        damaged[at] = byte;
        const SoundLength length = soundLength(damaged);
        // Exactly one of the two must hold: a positive length or a named problem.
        EXPECT_NE(length.seconds > 0, !length.problem.empty());
      }
    }
  }
}

}  // namespace
}  // namespace engine
