// A mixer that only counts the sounds that are started.
#pragma once

#include "engine/sound/mixer.h"

namespace engine {

struct CountingMixer final : Mixer {
  int plays = 0;
  VoiceId play(std::shared_ptr<const Sound>, PlaySound) override { return ++plays, VoiceId(); }
  bool isPlaying(VoiceId) const override { return false; }
  void stop(VoiceId) override {}
  void pause(VoiceId) override {}
  void unpause(VoiceId) override {}
  void frame(float) override {}
};

}  // namespace engine
