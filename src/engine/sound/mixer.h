// Plays sounds. The loudspeaker's mixer and the silent one behave alike: on both a voice ends by frame time after
// the length of its sound, so that whoever waits for it goes on. Voices are named by handles: a reused voice is
// another. The engine owns one mixer and calls frame(); there is one loudspeaker's mixer at a time in a process.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/assets/assets.h"
#include "engine/core/callbacks.h"
#include "engine/core/slot_map.h"

namespace engine {

// An Ogg or WAV file as it is, with the length read from its header; it is decoded by whoever plays it.
struct Sound {
  std::string bytes;
  float seconds = 0;
  std::string file;  // for messages
};
template <>
struct AssetKind<Sound> {
  static std::shared_ptr<const Sound> load(std::string_view bytes, const AssetSource& from);
};

using VoiceId = Handle<struct Voice>;

struct PlaySound {
  bool loop = false;
  float volume = 1;  // 0..1
};

class Mixer {
 public:
  virtual ~Mixer() = default;
  virtual VoiceId play(std::shared_ptr<const Sound> sound, PlaySound how = {}) = 0;  // no handle without a sound
  virtual bool isPlaying(VoiceId voice) const = 0;  // false once ended or stopped; true while paused
  virtual void stop(VoiceId voice) = 0;
  virtual void pause(VoiceId voice) = 0;
  virtual void unpause(VoiceId voice) = 0;
  virtual void setVolume(VoiceId voice, float volume) = 0;
  virtual void frame(float frameTime) = 0;

  // The output was lost and another one took its place (headphones were pulled). What loops goes on there by
  // itself; this is for those who want to start more again.
  Callbacks<> deviceChanged;
};

std::unique_ptr<Mixer> makeSilentMixer();
// The silent one when this machine has no working sound device.
std::unique_ptr<Mixer> makeMixer();

}  // namespace engine
