// Plays audio by the names of its table rows: one music track, plus sound effects with at most three voices per
// clip. It is owned by the game's context and usable once the bundle "audio" is open. The mixer ends finished
// voices by itself. A clip is loaded when it is first played and stays loaded.
#pragma once

#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/sound/mixer.h"
#include "framework/current.h"

namespace engine {
class Assets;
}

namespace game {

struct ResAudio;

class AudioManager : public Current<AudioManager> {
 public:
  AudioManager(engine::Assets& assets, engine::Mixer& mixer);

  // Returns an empty handle if nothing was started: the name is empty, the name is unknown (which is logged), the
  // clip already has three voices, or the music is already playing.
  engine::VoiceId PlaySound(std::string_view name);

  void StopSound(std::string_view name);  // stops all voices of its clip
  void StopBGM();
  void StopAllSfx();
  void AddToForbidStopSFXList(engine::VoiceId sfx);  // StopAllSfx() will not stop this voice

 private:
  using Clip = std::shared_ptr<const engine::Sound>;
  struct Sfx {
    engine::VoiceId voice;
    Clip clip;
    bool isSpared = false;
  };

  Clip GetAudioClip(std::string_view clipPath);
  engine::VoiceId PlaySFX(const ResAudio& row);
  engine::VoiceId PlayBGM(const ResAudio& row);

  engine::Assets& assets_;
  engine::Mixer& mixer_;
  std::unordered_map<std::string_view, Clip> clips_;  // keyed by the row's clip path; null caches a miss
  std::vector<Sfx> sfxs_;                             // some may have ended
  engine::VoiceId bgm_;
  Clip bgmClip_;
  engine::Registration audioChanged_;
};

}  // namespace game
