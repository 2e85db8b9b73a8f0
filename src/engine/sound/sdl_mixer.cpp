// The mixer that outputs audio, based on SDL_mixer. Short sounds are decoded on first use and cached. One long
// sound at a time, the music, is streamed.
#include <SDL.h>
#include <SDL_mixer.h>

#include <array>
#include <atomic>
#include <cmath>
#include <map>
#include <span>

#include "engine/core/log.h"
#include "engine/sound/timed_mixer.h"

namespace engine {
namespace {

constexpr int outputRate = 48000;
constexpr int bufferSamples = 1024;  // 21 ms of latency
constexpr float longSound = 8;       // seconds; decoding more than that at once would cause a hitch
constexpr std::size_t channelCount = 64;
constexpr double together = 0.07;       // seconds within which copies of a sound are heard as one
constexpr int fade = outputRate / 100;  // samples; a sound that stops at once would click
constexpr int channelRelease = 200;     // milliseconds; ample for the fade, which begins with the next buffer
constexpr int musicFade = 300;          // milliseconds

template <auto release>
struct Release {
  template <class T>
  void operator()(T* thing) const {
    release(thing);
  }
};
using Chunk = std::unique_ptr<Mix_Chunk, Release<Mix_FreeChunk>>;
using Stream = std::unique_ptr<Mix_Music, Release<Mix_FreeMusic>>;

int volumeOf(float volume) {
  return static_cast<int>(std::lround(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME));
}

// Copies that start together would only be louder than one. Loops are left alone, as either may go on for long.
bool areHeardAsOne(const Voice& a, const Voice& b) {
  return a.sound == b.sound && !a.how.loop && !b.how.loop && a.how.volume == b.how.volume && !a.isPaused &&
         !b.isPaused && std::abs(a.at - b.at) <= together;
}

// An effect of SDL_mixer, which calls it on the audio thread. SDL_mixer's own fade has steps as long as a buffer.
void SDLCALL fadeOut(int /*channel*/, void* stream, int bytes, void* done) {
  int& faded = *static_cast<int*>(done);
  const std::span samples(static_cast<std::int16_t*>(stream),
                          static_cast<std::size_t>(bytes) / sizeof(std::int16_t));
  for (std::size_t i = 0; i < samples.size(); i += 2, ++faded)
    for (std::int16_t& sample : samples.subspan(i, 2))
      sample = static_cast<std::int16_t>(sample * std::max(fade - faded, 0) / fade);
}

SDL_RWops* reader(const Sound& sound) {
  return SDL_RWFromConstMem(sound.bytes.data(), static_cast<int>(sound.bytes.size()));
}

class SdlMixer final : public TimedMixer {
 public:
  SdlMixer() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return;
    hasAudio_ = true;
    open();
    SDL_AddEventWatch(noteDeviceEvent, this);
  }
  ~SdlMixer() override {
    if (!hasAudio_) return;
    SDL_DelEventWatch(noteDeviceEvent, this);
    close();
    chunks_.clear();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }

  bool isOpen() const { return isOpen_; }

  void frame(float frameTime) override {
    if (wasLost_.exchange(false)) {
      close();
      changeDevice();
    } else if (wasAdded_.exchange(false) && !isOpen_) {
      changeDevice();
    }
    if (isStreamDue_ && !Mix_PlayingMusic()) beginDueStream();
    TimedMixer::frame(frameTime);
  }

 private:
  // SDL may call this on any thread.
  static int SDLCALL noteDeviceEvent(void* self, SDL_Event* event) {
    auto& mixer = *static_cast<SdlMixer*>(self);
    if (event->type == SDL_AUDIODEVICEADDED && !event->adevice.iscapture) mixer.wasAdded_ = true;
    // `which` is 0 for a device that was not open.
    if (event->type == SDL_AUDIODEVICEREMOVED && !event->adevice.iscapture && event->adevice.which != 0)
      mixer.wasLost_ = true;
    return 0;
  }

  void open() {
    // Allows no format changes, so that the cached chunks suit every device.
    isOpen_ = Mix_OpenAudioDevice(outputRate, AUDIO_S16SYS, 2, bufferSamples, nullptr, 0) == 0;
    if (isOpen_) Mix_AllocateChannels(channelCount);
  }
  void close() {
    isStreamDue_ = false;
    if (isOpen_) Mix_HaltMusic();  // Freeing music that fades would wait for its end.
    stream_.reset();
    if (isOpen_) Mix_CloseAudio();
    isOpen_ = false;
  }

  void changeDevice() {
    open();
    if (!isOpen_) return;
    channels_.fill({});
    streamVoice_ = {};
    voices_.each([this](VoiceId id, const Voice& voice) {
      if (voice.how.loop) onBegin(id, voice);
    });
    deviceChanged();
  }

  void onBegin(VoiceId id, const Voice& voice) override {
    if (!isOpen_) return;
    if (voice.sound->seconds >= longSound && !isPlaying(streamVoice_))
      beginStream(id, voice);
    else
      beginChannel(id, voice);
    if (voice.isPaused) onPause(id, true);
  }

  // The former music fades out first. SDL_mixer would block until then.
  void beginStream(VoiceId id, const Voice& voice) {
    streamVoice_ = id;
    isStreamDue_ = isOpen_ && Mix_FadingMusic() == MIX_FADING_OUT;
    if (!isStreamDue_) playStream(voice, voice.at);
  }
  void beginDueStream() {
    isStreamDue_ = false;
    const Voice* voice = voices_.get(streamVoice_);
    if (!voice) return;
    playStream(*voice, 0);
    if (voice->isPaused) Mix_PauseMusic();
  }
  void playStream(const Voice& voice, double at) {
    stream_.reset(Mix_LoadMUS_RW(reader(*voice.sound), 1));
    if (!stream_) return logWarning("{}: can't be played: {}", voice.sound->file, Mix_GetError());
    streamed_ = voice.sound;
    Mix_VolumeMusic(volumeOf(voice.how.volume));
    Mix_FadeInMusicPos(stream_.get(), voice.how.loop ? -1 : 0, 0, at);
  }

  // Of copies that are heard as one, only the first gets a channel. When that is stopped, another takes it over.
  void beginChannel(VoiceId id, const Voice& voice) {
    const auto isHeardWith = [&](VoiceId other) {
      const Voice* sounding = voices_.get(other);
      return sounding && areHeardAsOne(*sounding, voice);
    };
    if (std::ranges::any_of(channels_, isHeardWith)) return;
    Mix_Chunk* chunk = chunkOf(voice.sound);
    int channel = 0;
    while (channel < int{channelCount} && Mix_Playing(channel)) ++channel;
    if (!chunk || channel == int{channelCount}) return;  // a voice without a channel stays silent
    // The sound before may have ended just when it was to fade.
    Mix_UnregisterAllEffects(channel);
    Mix_Volume(channel, volumeOf(voice.how.volume));
    Mix_PlayChannel(channel, chunk, voice.how.loop ? -1 : 0);
    channels_[static_cast<std::size_t>(channel)] = id;
  }

  Mix_Chunk* chunkOf(const std::shared_ptr<const Sound>& sound) {
    const auto [entry, isNew] = chunks_.try_emplace(sound);
    if (isNew) {
      entry->second.reset(Mix_LoadWAV_RW(reader(*sound), 1));
      if (!entry->second) logWarning("{}: can't be played: {}", sound->file, Mix_GetError());
    }
    return entry->second.get();
  }

  // Returns -1 if the voice has no channel; its former channel may already play another voice.
  int channelOf(VoiceId voice) const {
    const auto found = std::ranges::find(channels_, voice);
    return found == channels_.end() ? -1 : static_cast<int>(found - channels_.begin());
  }

  void onStop(VoiceId id, const Voice& voice) override {
    if (id == streamVoice_)
      stopStream();
    else if (const int channel = channelOf(id); channel >= 0)
      stopChannel(channel, id, voice);
  }

  void stopStream() {
    if (isStreamDue_)
      isStreamDue_ = false;
    else if (Mix_PausedMusic())
      Mix_HaltMusic();  // It would not fade.
    else
      Mix_FadeOutMusic(musicFade);
  }

  void stopChannel(int channel, VoiceId id, const Voice& voice) {
    const auto index = static_cast<std::size_t>(channel);
    VoiceId next;
    voices_.each([&](VoiceId other, const Voice& copy) {
      if (other != id && !next && channelOf(other) < 0 && areHeardAsOne(copy, voice)) next = other;
    });
    channels_[index] = next;
    if (next) return;
    if (Mix_Paused(channel)) {
      Mix_HaltChannel(channel);
      return;
    }
    faded_[index] = 0;
    Mix_RegisterEffect(channel, fadeOut, nullptr, &faded_[index]);
    Mix_ExpireChannel(channel, channelRelease);
  }

  void onPause(VoiceId voice, bool isPaused) override {
    if (voice == streamVoice_) {
      if (!isStreamDue_) isPaused ? Mix_PauseMusic() : Mix_ResumeMusic();
    } else if (const int channel = channelOf(voice); channel >= 0) {
      isPaused ? Mix_Pause(channel) : Mix_Resume(channel);
    }
  }

  bool hasAudio_ = false;
  bool isOpen_ = false;
  std::atomic<bool> wasLost_ = false;
  std::atomic<bool> wasAdded_ = false;
  std::array<VoiceId, channelCount> channels_;  // the current or last voice of each channel
  std::array<int, channelCount> faded_{};       // how many samples of a stopped sound have faded
  std::map<std::shared_ptr<const Sound>, Chunk> chunks_;
  std::shared_ptr<const Sound> streamed_;  // the stream reads from its bytes
  Stream stream_;
  VoiceId streamVoice_;
  bool isStreamDue_ = false;  // waits for the former music to fade out
};

}  // namespace

std::unique_ptr<Mixer> makeMixer() {
  auto mixer = std::make_unique<SdlMixer>();
  if (mixer->isOpen()) return mixer;
  logInfo("No sound: {}", SDL_GetError());
  return makeSilentMixer();
}

}  // namespace engine
