#include "engine/sound/mixer.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/sound/sound_files.h"
#include "engine/sound/sound_length.h"

namespace engine {
namespace {

std::shared_ptr<const Sound> soundOf(std::string bytes) {
  const float seconds = soundLength(bytes).seconds;
  return std::make_shared<const Sound>(Sound{std::move(bytes), seconds, "test"});
}

void pass(Mixer& mixer, float seconds) {
  for (; seconds > 0.001f; seconds -= 0.125f) mixer.frame(0.125f);
}

// Returns the SDL mixer on SDL's dummy driver, which needs no audio device.
std::unique_ptr<Mixer> makeTestMixer() {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  const LogRecorder log;
  auto mixer = makeMixer();
  EXPECT_FALSE(log.contains("No sound"));
  return mixer;
}

// Both mixers must behave alike.
class MixerTest : public testing::TestWithParam<std::string> {
 protected:
  std::unique_ptr<Mixer> mixer = GetParam() == "Silent" ? makeSilentMixer() : makeTestMixer();
};
std::string nameOf(const testing::TestParamInfo<std::string>& mixer) { return mixer.param; }
INSTANTIATE_TEST_SUITE_P(, MixerTest, testing::Values("Silent", "Sdl"), nameOf);

TEST_P(MixerTest, EndsAfterTheLengthOfTheSound) {
  const VoiceId voice = mixer->play(soundOf(wavSound(0.5f)));
  const VoiceId loop = mixer->play(soundOf(clickSound()), {.loop = true});
  pass(*mixer, 0.375f);
  EXPECT_TRUE(mixer->isPlaying(voice));
  pass(*mixer, 0.125f);
  EXPECT_FALSE(mixer->isPlaying(voice));
  EXPECT_TRUE(mixer->isPlaying(loop));
  mixer->stop(loop);
  EXPECT_FALSE(mixer->isPlaying(loop));
}

TEST_P(MixerTest, PausedVoicesWait) {
  const VoiceId voice = mixer->play(soundOf(wavSound(0.5f)));
  mixer->pause(voice);
  pass(*mixer, 2);
  EXPECT_TRUE(mixer->isPlaying(voice));
  mixer->unpause(voice);
  pass(*mixer, 0.5f);
  EXPECT_FALSE(mixer->isPlaying(voice));
}

TEST_P(MixerTest, StaleHandlesAreIgnored) {
  const auto sound = soundOf(wavSound(0.5f));
  const VoiceId old = mixer->play(sound);
  mixer->stop(old);
  const VoiceId next = mixer->play(sound);
  mixer->stop(old);
  mixer->pause(old);
  mixer->setVolume(old, 0);
  EXPECT_TRUE(mixer->isPlaying(next));
  EXPECT_FALSE(mixer->isPlaying({}));
  EXPECT_FALSE(mixer->play(nullptr));
}

TEST_P(MixerTest, TracksMoreVoicesThanItHasChannels) {
  const auto sound = soundOf(wavSound(0.5f));
  for (int i = 0; i < 200; ++i) EXPECT_TRUE(mixer->isPlaying(mixer->play(sound)));
}

TEST(SdlMixer, ContinuesWhenItsDeviceIsLost) {
  const auto mixer = makeTestMixer();
  const VoiceId music = mixer->play(soundOf(wavSound(20)), {.loop = true});
  const VoiceId effect = mixer->play(soundOf(wavSound(0.5f)));
  int changes = 0;
  const Registration listener = mixer->deviceChanged.add([&] { ++changes; });

  SDL_Event lost{};
  lost.type = SDL_AUDIODEVICEREMOVED;
  lost.adevice.which = 2;
  SDL_PushEvent(&lost);
  pass(*mixer, 0.25f);
  EXPECT_EQ(changes, 1);
  EXPECT_TRUE(mixer->isPlaying(music));
  EXPECT_TRUE(mixer->isPlaying(effect));
  pass(*mixer, 0.25f);
  EXPECT_FALSE(mixer->isPlaying(effect));

  lost.adevice.which = 0;  // a device that we did not open
  SDL_PushEvent(&lost);
  pass(*mixer, 0.125f);
  EXPECT_EQ(changes, 1);
}

TEST(SdlMixer, WarnsOnceAboutWhatItCannotDecode) {
  const auto mixer = makeTestMixer();
  const auto sound = std::make_shared<const Sound>(Sound{oggSound(4000), 0.5f, "audio/bad.ogg"});
  const LogRecorder log;
  for (int i = 0; i < 3; ++i) EXPECT_TRUE(mixer->isPlaying(mixer->play(sound)));
  EXPECT_EQ(log.count(LogLevel::Warning), 1);
  EXPECT_TRUE(log.contains("audio/bad.ogg"));
}

}  // namespace
}  // namespace engine
