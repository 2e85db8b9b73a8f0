// Plays sounds. The SDL mixer and the silent mixer behave alike: a voice ends when the frame time reaches the
// length of its sound, so code that waits for it always continues. Voices are identified by handles, and a reused
// slot gets a new handle. The Engine owns the mixer and calls frame(). Only one SDL mixer may exist at a time.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/assets/asset_kind.h"
#include "engine/core/callbacks.h"
#include "engine/core/slot_map.h"

namespace engine {

// The undecoded bytes of an Ogg or WAV file, with the length from its header. The mixer decodes it.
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
  virtual VoiceId play(std::shared_ptr<const Sound> sound, PlaySound how = {}) = 0;  // invalid handle for null
  virtual bool isPlaying(VoiceId voice) const = 0;  // false once ended or stopped; true while paused
  virtual void stop(VoiceId voice) = 0;
  virtual void pause(VoiceId voice) = 0;
  virtual void unpause(VoiceId voice) = 0;
  virtual void frame(float frameTime) = 0;

  // Called when the audio device was lost and replaced, for example after headphones were unplugged. Looping
  // voices resume automatically; listeners can restart other sounds.
  Callbacks<> deviceChanged;
};

std::unique_ptr<Mixer> makeSilentMixer();
// Returns the SDL mixer, or the silent mixer if there is no working audio device.
std::unique_ptr<Mixer> makeMixer();

}  // namespace engine
