/*
 * Holds the silent and the SDL mixer to the same expectations, then checks how the SDL mixer
 * handles its device and what it really puts out. Sounds are built as bytes in memory and wrapped
 * together with their computed length. Two clocks are at work: voices age by the time that the
 * tests hand to `frame`, while the samples that Output captures arrive from SDL's audio thread in
 * real time. Tests that listen therefore both step the mixer and wait.
 */
#include "engine/sound/mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <functional>
#include <mutex>
#include <thread>

#include "engine/core/log.h"
#include "engine/sound/sound_files.h"
#include "engine/sound/sound_length.h"

namespace engine {
namespace {

// The length is read first because the bytes are moved into the Sound afterwards.
std::shared_ptr<const Sound> soundOf(std::string bytes) {
  const float seconds = soundLength(bytes).seconds;
  return std::make_shared<const Sound>(Sound{std::move(bytes), seconds, "test"});
}

// Steps by an eighth of a second, which a float holds exactly: 0.375 gives three frames with
// nothing left over. Other lengths are rounded up to a whole step.
void pass(Mixer& mixer, float seconds) {
  for (; seconds > 0.001f; seconds -= 0.125f) mixer.frame(0.125f);
}

// Returns the SDL mixer on SDL's dummy driver, which needs no audio device.
std::unique_ptr<Mixer> makeTestMixer() {
  // SDL reads this variable when its audio starts, so it must be set before the mixer is made.
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  // Must exist before `makeMixer` runs, to catch what is logged while the mixer starts.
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
// Without this, GoogleTest would number the two variants instead of naming them.
std::string nameOf(const testing::TestParamInfo<std::string>& mixer) { return mixer.param; }
INSTANTIATE_TEST_SUITE_P(, MixerTest, testing::Values("Silent", "Sdl"), nameOf);

TEST_P(MixerTest, EndsAfterTheLengthOfTheSound) {
  const VoiceId voice = mixer->play(soundOf(wavSound(0.5f)));
  const VoiceId loop = mixer->play(soundOf(clickSound()), {.loop = true});
  pass(*mixer, 0.375f);
  EXPECT_TRUE(mixer->isPlaying(voice));
  // 0.375 + 0.125 is exactly 0.5, so the voice must end in the very frame that reaches its length,
  // while the loop goes on.
  pass(*mixer, 0.125f);
  EXPECT_FALSE(mixer->isPlaying(voice));
  EXPECT_TRUE(mixer->isPlaying(loop));
  mixer->stop(loop);
  EXPECT_FALSE(mixer->isPlaying(loop));
}

TEST_P(MixerTest, PausedVoicesWait) {
  const VoiceId voice = mixer->play(soundOf(wavSound(0.5f)));
  mixer->pause(voice);
  // Two seconds are four times the length of the sound, so only the pause can keep the voice.
  // After `unpause` it still has its whole half second to go.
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
  // The old handle must not reach the newer voice, even though that one plays the same sound.
  mixer->stop(old);
  mixer->pause(old);
  EXPECT_TRUE(mixer->isPlaying(next));
  EXPECT_FALSE(mixer->isPlaying({}));
  EXPECT_FALSE(mixer->play(nullptr));
}

TEST_P(MixerTest, TracksMoreVoicesThanItHasChannels) {
  const auto sound = soundOf(wavSound(0.5f));
  // No frame passes between the plays, so none of the 200 voices can end on its own.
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
  // SDL gives numbers from 2 upwards to devices opened with SDL_OpenAudioDevice, so this event
  // names the first of them.
  lost.adevice.which = 2;
  SDL_PushEvent(&lost);
  pass(*mixer, 0.25f);
  EXPECT_EQ(changes, 1);
  EXPECT_TRUE(mixer->isPlaying(music));
  EXPECT_TRUE(mixer->isPlaying(effect));
  // Together with the quarter second before, this completes the effect's 0.5 s: its time ran on
  // across the loss.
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
  // A voice counts as playing for the stated half second even if its data cannot be decoded, and
  // three plays of one sound give a single warning.
  for (int i = 0; i < 3; ++i) EXPECT_TRUE(mixer->isPlaying(mixer->play(sound)));
  EXPECT_EQ(log.count(LogLevel::Warning), 1);
  EXPECT_TRUE(log.contains("audio/bad.ogg"));
}

// Records what the SDL mixer puts out, which the dummy driver takes in real time.
class Output {
 public:
  Output() { Mix_SetPostMix(record, this); }
  // SDL_mixer keeps the raw pointer to this object, so the callback has to be removed before the
  // object goes. The tests declare the Output after the mixer, so it is destroyed first.
  ~Output() { Mix_SetPostMix(nullptr, nullptr); }

  // Waits for that much sound, from just before `act`, and returns its left side.
  std::vector<int> next(
      float seconds, const std::function<void()>& act = [] {}) {
    // Counts samples of one side at 48000 a second: 0.06 s are 2880.
    const auto count = static_cast<std::size_t>(seconds * 48000);
    {
      // The lock is released before `act` runs. SDL calls `record` under its own audio lock, so
      // holding this mutex while `act` calls into the mixer could deadlock.
      const std::lock_guard lock(mutex_);
      samples_.clear();
    }
    act();
    while (true) {
      std::this_thread::sleep_for(std::chrono::milliseconds(5));
      const std::lock_guard lock(mutex_);
      // Sound arrives in whole buffers, so the result can be longer than asked for; its last
      // element is the newest sample.
      if (samples_.size() >= count) return samples_;
    }
  }
  int level() { return next(0.06f).back(); }

 private:
  static void SDLCALL record(void* self, Uint8* stream, int bytes) {
    auto& output = *static_cast<Output*>(self);
    const std::lock_guard lock(output.mutex_);
    const auto* samples = reinterpret_cast<const std::int16_t*>(stream);
    // The stream holds 16-bit samples with left and right in turn, so every second one belongs to
    // the left side.
    for (int i = 0; i < bytes / 2; i += 2) output.samples_.push_back(samples[i]);
  }
  std::mutex mutex_;
  std::vector<int> samples_;
};

// 8-bit WAV samples are unsigned around 0x80. 0x90 is 16 of 128 steps above that, which gives 4096
// of 32768 in 16 bits; `loud` is 32 steps above and gives 8192.
constexpr char quiet = '\x90';  // an eighth of full scale
constexpr char loud = '\xa0';
constexpr int quietLevel = 4096;

TEST(SdlMixer, PlaysCopiesThatStartTogetherAsLoudAsOne) {
  const auto mixer = makeTestMixer();
  Output output;
  const auto sound = soundOf(wavSound(5, 48000, quiet));
  const VoiceId first = mixer->play(sound);
  const VoiceId same = mixer->play(sound);
  mixer->frame(0.06f);
  const VoiceId soon = mixer->play(sound);
  EXPECT_NEAR(output.level(), quietLevel, 64);
  mixer->frame(0.06f);
  // This copy starts 0.12 s after the first and is heard in addition, whereas the one at 0.06 s
  // was not. It is only 0.06 s behind `soon`, so the copy that is heard counts, not the latest
  // one.
  const VoiceId later = mixer->play(sound);
  EXPECT_NEAR(output.level(), 2 * quietLevel, 64);

  // A copy is still heard when those before it are stopped.
  mixer->stop(later);
  mixer->stop(first);
  mixer->stop(same);
  EXPECT_TRUE(mixer->isPlaying(soon));
  EXPECT_NEAR(output.level(), quietLevel, 64);
  mixer->stop(soon);
  EXPECT_EQ(output.level(), 0);
}

TEST(SdlMixer, StopsASoundWithoutAClick) {
  const auto mixer = makeTestMixer();
  Output output;
  const auto sound = soundOf(wavSound(5, 48000, loud));
  const VoiceId voice = mixer->play(sound);
  int before = output.level();
  EXPECT_NEAR(before, 2 * quietLevel, 64);
  // Neighbouring samples must differ by less than 64, so the way from 8192 down to 0 takes more
  // than 128 samples. The first is compared with the level from before the stop.
  for (const int sample : output.next(0.1f, [&] { mixer->stop(voice); })) {
    ASSERT_LT(std::abs(sample - before), 64);
    before = sample;
  }
  EXPECT_EQ(before, 0);
  EXPECT_FALSE(mixer->isPlaying(voice));
  // A sound played after the fade must have its full level again.
  mixer->play(sound);
  EXPECT_NEAR(output.level(), 2 * quietLevel, 64);
}

TEST(SdlMixer, FadesMusicOutBeforeTheNext) {
  const auto mixer = makeTestMixer();
  Output output;
  const VoiceId former = mixer->play(soundOf(wavSound(20, 48000, loud)), {.loop = true});
  EXPECT_NEAR(output.level(), 2 * quietLevel, 64);
  VoiceId next;
  const std::vector<int> change = output.next(0.5f, [&] {
    mixer->stop(former);
    next = mixer->play(soundOf(wavSound(20, 48000, quiet)), {.loop = true});
  });
  // Index 4800 is 0.1 s after the stop. The output is still above the level of the next music
  // there, so it is the former one fading.
  EXPECT_GT(change[48000 / 10], quietLevel + 64);
  // The next music counts as started but stays silent until `frame` runs, which happens only
  // below.
  EXPECT_EQ(change.back(), 0);
  mixer->frame(0.125f);
  EXPECT_NEAR(output.level(), quietLevel, 64);
  EXPECT_TRUE(mixer->isPlaying(next));
}

}  // namespace
}  // namespace engine
