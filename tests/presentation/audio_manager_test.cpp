#include "presentation/audio_manager.h"

#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/sound/sound_files.h"
#include "framework/loaded_tables.h"

namespace game {
namespace {

using engine::VoiceId;

// Two sound effects of half a second and a loop. Three rows share one music clip, one of them as a sound effect.
class AudioManagerTest : public testing::Test {
 protected:
  AudioManagerTest() {
    content.write("ResAudio", R"([
      {"id": 1, "name": "hit", "type": "SFX", "clipPath": "hit"},
      {"id": 2, "name": "soft hit", "type": "SFX", "clipPath": "hit", "volume": 0.5},
      {"id": 3, "name": "roll", "type": "SFX", "clipPath": "roll"},
      {"id": 4, "name": "steam", "type": "SFX", "clipPath": "steam", "isLoop": true},
      {"id": 5, "name": "night", "type": "BGM", "clipPath": "night", "isLoop": true},
      {"id": 6, "name": "also night", "type": "BGM", "clipPath": "night", "isLoop": true},
      {"id": 7, "name": "victory", "type": "BGM", "clipPath": "victory"},
      {"id": 8, "name": "lost", "type": "SFX", "clipPath": "lost"},
      {"id": 9, "name": "night far off", "type": "SFX", "clipPath": "night"}])");
    for (const std::string name : {"hit", "roll", "steam", "night", "victory"})
      content.writeFile("audio/Assets/Audio/" + name + ".ogg", engine::wavSound(0.5f));
    tables.emplace(content);
    tables->assets.open("audio");
    audio.emplace(tables->assets, *mixer);
  }

  int countPlaying(std::initializer_list<VoiceId> voices) const {
    return static_cast<int>(std::ranges::count_if(voices, [this](VoiceId id) { return mixer->isPlaying(id); }));
  }

  Content content;
  std::optional<LoadedTables> tables;
  std::unique_ptr<engine::Mixer> mixer = engine::makeSilentMixer();
  std::optional<AudioManager> audio;
};

TEST_F(AudioManagerTest, PlaysAClipThreeTimesAtOnce) {
  const VoiceId first = audio->PlaySound("hit"), second = audio->PlaySound("soft hit"),
                third = audio->PlaySound("hit");
  EXPECT_EQ(countPlaying({first, second, third}), 3);
  EXPECT_FALSE(audio->PlaySound("hit"));
  EXPECT_TRUE(audio->PlaySound("roll"));
  mixer->frame(0.5f);
  EXPECT_TRUE(audio->PlaySound("hit"));
}

TEST_F(AudioManagerTest, StopAllSparesTheMusicAndTheMarkedVoice) {
  const VoiceId marked = audio->PlaySound("steam"), other = audio->PlaySound("steam"),
                music = audio->PlaySound("night");
  audio->AddToForbidStopSFXList(marked);
  audio->StopAllSfx();
  EXPECT_EQ(countPlaying({marked, music}), 2);
  EXPECT_FALSE(mixer->isPlaying(other));

  // The mark belongs to the voice, not to the sound or to an index in a list.
  audio->StopSound("steam");
  const VoiceId next = audio->PlaySound("steam");
  audio->AddToForbidStopSFXList({});  // as returned by a refused PlaySound()
  audio->StopAllSfx();
  EXPECT_EQ(countPlaying({marked, next}), 0);
}

TEST_F(AudioManagerTest, AVoiceCanBeSparedForAWhile) {
  const VoiceId steam = audio->PlaySound("steam");
  audio->AddToForbidStopSFXList(steam);
  audio->RemoveFromForbidStopSFXList(steam);
  audio->StopAllSfx();
  EXPECT_FALSE(mixer->isPlaying(steam));
}

TEST_F(AudioManagerTest, StopsOneVoiceOfASoundAndStartsAllAgain) {
  const VoiceId first = audio->PlaySound("hit"), second = audio->PlaySound("hit"), roll = audio->PlaySound("roll");
  audio->StopSound("hit", false);
  EXPECT_FALSE(mixer->isPlaying(first));
  EXPECT_TRUE(mixer->isPlaying(second));
  audio->StopSound(roll);
  EXPECT_FALSE(mixer->isPlaying(roll));
  audio->PlayAllSfx();
  EXPECT_FALSE(mixer->isPlaying(second));  // It has started again as another voice.
  audio->PlaySound("hit");
  EXPECT_FALSE(audio->PlaySound("hit"));  // the fourth
  const engine::LogRecorder log;
  audio->StopSoundByClipName("", true, "Door 7");
  EXPECT_TRUE(log.contains(" [Door 7] 音效名为空，请检查配置"));
}

TEST_F(AudioManagerTest, WhileMutedSoundsStartSilently) {
  struct Recorder final : engine::Mixer {
    std::vector<float> volumes;
    int unpaused = 0;
    VoiceId play(std::shared_ptr<const engine::Sound>, engine::PlaySound how) override {
      volumes.push_back(how.volume);
      return {};
    }
    bool isPlaying(VoiceId) const override { return true; }
    void stop(VoiceId) override {}
    void pause(VoiceId) override {}
    void unpause(VoiceId) override { ++unpaused; }
    void frame(float) override {}
  } recorder;
  audio.reset();
  AudioManager muted(tables->assets, recorder);
  muted.PlaySound("soft hit");
  muted.SetMute(true);
  muted.PlaySound("soft hit");
  muted.PlaySound("victory");
  recorder.deviceChanged();
  EXPECT_EQ(recorder.volumes, (std::vector<float>{0.5f, 0, 0}));
  EXPECT_EQ(recorder.unpaused, 0);
}

TEST_F(AudioManagerTest, PlayingMusicIsNotRestarted) {
  const VoiceId night = audio->PlaySound("night");
  EXPECT_FALSE(audio->PlaySound("also night"));
  EXPECT_TRUE(mixer->isPlaying(night));
  const VoiceId victory = audio->PlaySound("victory");
  EXPECT_FALSE(mixer->isPlaying(night));
  EXPECT_TRUE(mixer->isPlaying(victory));
  audio->StopBGM();
  EXPECT_FALSE(mixer->isPlaying(victory));
  EXPECT_TRUE(audio->PlaySound("victory"));
}

TEST_F(AudioManagerTest, StopsASoundByItsNameWhereverItPlays) {
  const VoiceId loud = audio->PlaySound("hit"), soft = audio->PlaySound("soft hit"),
                roll = audio->PlaySound("roll"), music = audio->PlaySound("night");
  audio->StopSound("hit");
  EXPECT_EQ(countPlaying({loud, soft}), 0);
  EXPECT_EQ(countPlaying({roll, music}), 2);
  audio->StopSound("also night");
  EXPECT_FALSE(mixer->isPlaying(music));
}

TEST_F(AudioManagerTest, StopsAClipAsMusicAndAsSoundEffects) {
  const VoiceId music = audio->PlaySound("night"), first = audio->PlaySound("night far off"),
                second = audio->PlaySound("night far off"), third = audio->PlaySound("night far off");
  const AudioManager::Clip night = audio->GetAudioClip("night");
  audio->StopSound(night, false);
  EXPECT_EQ(countPlaying({music, first}), 0);
  EXPECT_EQ(countPlaying({second, third}), 2);
  audio->StopSound(night, true);
  EXPECT_EQ(countPlaying({second, third}), 0);
}

TEST_F(AudioManagerTest, MusicResumesAfterADeviceChange) {
  const VoiceId music = audio->PlaySound("victory");
  mixer->pause(music);
  mixer->deviceChanged();
  mixer->frame(0.5f);
  EXPECT_FALSE(mixer->isPlaying(music));  // it ran to its end
}

TEST_F(AudioManagerTest, LogsUnknownNamesAndMissingFiles) {
  const engine::LogRecorder log;
  EXPECT_FALSE(audio->PlaySound(""));
  EXPECT_TRUE(log.lines().empty());
  EXPECT_FALSE(audio->PlaySound("boom"));
  EXPECT_TRUE(log.contains("AudioManager.PlaySound: Audio [boom] doesnt exist. "));
  const engine::LogRecorder missingFile;
  for (int i = 0; i < 3; ++i) EXPECT_FALSE(audio->PlaySound("lost"));
  EXPECT_EQ(missingFile.lines().size(), 1u);
}

}  // namespace
}  // namespace game
