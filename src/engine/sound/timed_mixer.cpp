/*
 * Keeps the voices' clocks. Each change goes into voices_ and to a hook, through which a derived
 * mixer follows with real output.
 */
#include "engine/sound/timed_mixer.h"

#include <cmath>

namespace engine {

VoiceId TimedMixer::play(std::shared_ptr<const Sound> sound, PlaySound how) {
  if (!sound) return {};
  const VoiceId id = voices_.add({.sound = std::move(sound), .how = how});
  // The voice is stored first, so the hook can look it up by its handle.
  onBegin(id, *voices_.get(id));
  return id;
}

void TimedMixer::stop(VoiceId voice) {
  const Voice* stopped = voices_.get(voice);
  if (!stopped) return;
  // Runs before the removal, which would end the voice that `stopped` points to.
  onStop(voice, *stopped);
  voices_.remove(voice);
}

void TimedMixer::setPaused(VoiceId id, bool isPaused) {
  Voice* voice = voices_.get(id);
  if (!voice || voice->isPaused == isPaused) return;
  voice->isPaused = isPaused;
  onPause(id, isPaused);
}

void TimedMixer::frame(float frameTime) {
  voices_.each([&](VoiceId id, Voice& voice) {
    if (voice.isPaused) return;
    voice.at += frameTime;
    const double length = voice.sound->seconds;
    if (voice.at < length) return;
    // Keeps the overshoot: 2.03 s into a 2 s loop becomes 0.03.
    if (voice.how.loop && length > 0)
      voice.at = std::fmod(voice.at, length);
    else
      voices_.remove(id);
  });
}

std::unique_ptr<Mixer> makeSilentMixer() { return std::make_unique<TimedMixer>(); }

}  // namespace engine
