// What both mixers have in common: voices that run and end by frame time. Alone it is the silent mixer. The
// loudspeaker's follows its voices through the hooks below. That the device would tell the end was rejected: a
// run with sound and one without would differ, and a lost device would leave voices that never end.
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
  void setVolume(VoiceId voice, float volume) final;
  void frame(float frameTime) override;

 protected:
  virtual void onBegin(VoiceId, const Voice&) {}
  virtual void onStop(VoiceId) {}  // not at a sound's own end
  virtual void onPause(VoiceId, bool /*isPaused*/) {}
  virtual void onVolume(VoiceId, float /*volume*/) {}

  SlotMap<Voice> voices_;

 private:
  void setPaused(VoiceId id, bool isPaused);
};

}  // namespace engine
