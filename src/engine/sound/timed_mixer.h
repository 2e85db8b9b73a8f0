// The base of both mixers: voices that advance and end by frame time. On its own it is the silent mixer; SdlMixer
// adds output through the hooks below. The audio device does not decide when a voice ends, because runs with and
// without sound would then differ, and a lost device would leave voices that never end.
#pragma once

#include "engine/sound/mixer.h"

namespace engine {

struct Voice {
  std::shared_ptr<const Sound> sound;
  PlaySound how;
  double at = 0;  // seconds from the sound's start
  bool isPaused = false;
};

class TimedMixer : public Mixer {
 public:
  VoiceId play(std::shared_ptr<const Sound> sound, PlaySound how) final;
  bool isPlaying(VoiceId voice) const final { return voices_.get(voice) != nullptr; }
  void stop(VoiceId voice) final;
  void pause(VoiceId voice) final { setPaused(voice, true); }
  void unpause(VoiceId voice) final { setPaused(voice, false); }
  void frame(float frameTime) override;

 protected:
  virtual void onBegin(VoiceId, const Voice&) {}
  virtual void onStop(VoiceId, const Voice&) {}  // not called when a sound finishes by itself
  virtual void onPause(VoiceId, bool /*isPaused*/) {}

  SlotMap<Voice> voices_;

 private:
  void setPaused(VoiceId id, bool isPaused);
};

}  // namespace engine
