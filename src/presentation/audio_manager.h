// Plays audio by the names of its table rows: one music track, plus sound effects with at most three voices per
// clip. It is usable once the bundle "audio" is open. The mixer ends finished voices by itself. A clip is loaded
// when it is first played and stays loaded. Owned by the running game.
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

  // Stops all voices of a sound, or only the first. `log` says in a warning whose clip name is missing.
  void StopSound(std::string_view name, bool stopall = true, std::string_view log = {});
  void StopSoundByClipName(std::string_view clipname, bool stopall, std::string_view log);
  void StopSound(engine::VoiceId source) { mixer_.stop(source); }
  void StopBGM();
  void StopAllSfx();
  void PlayAllSfx();                                 // starts again all sounds that a voice still holds
  void AddToForbidStopSFXList(engine::VoiceId sfx);  // StopAllSfx() will not stop this voice
  void RemoveFromForbidStopSFXList(engine::VoiceId sfx);

  void SetMute(bool isMute) { isMuted_ = isMute; }  // later sounds are silent; running ones keep their volume

 private:
  using Clip = std::shared_ptr<const engine::Sound>;
  struct Sfx {
    engine::VoiceId voice;
    Clip clip;
    engine::PlaySound settings;
    bool isSpared = false;
  };

  Clip GetAudioClip(std::string_view clipPath);
  engine::PlaySound settingsOf(const ResAudio& row) const;
  engine::VoiceId PlaySFX(const ResAudio& row);
  engine::VoiceId PlayBGM(const ResAudio& row);
  void spare(engine::VoiceId voice, bool isSpared);

  engine::Assets& assets_;
  engine::Mixer& mixer_;
  std::unordered_map<std::string_view, Clip> clips_;  // keyed by the row's clip path; null caches a miss
  std::vector<Sfx> sfxs_;                             // one that has ended is reused
  engine::VoiceId bgm_;
  Clip bgmClip_;
  bool isMuted_ = false;
  engine::Registration audioChanged_;
};

}  // namespace game
