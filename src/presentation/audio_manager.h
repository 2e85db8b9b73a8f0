// Plays audio by the names of its table rows: one music track, plus sound effects with at most three voices per
// clip. It is usable once the bundle "audio" is open. The mixer ends finished voices by itself. A clip is loaded
// when it is first needed and stays loaded. Owned by the running game.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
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
  using Clip = std::shared_ptr<const engine::Sound>;

  AudioManager(engine::Assets& assets, engine::Mixer& mixer);

  // Returns an empty handle if nothing was started: the name is empty, the name is unknown (which is logged), the
  // clip already has three voices, or the music is already playing.
  engine::VoiceId PlaySound(std::string_view name);
  Clip GetAudioClip(std::string_view clipPath);  // null if there is none

  // Stops all voices of a sound, or only the first. `log` says in a warning whose clip name is missing.
  void StopSound(std::string_view name, bool stopall = true, std::string_view log = {});
  void StopSoundByClipName(std::string_view clipname, bool stopall, std::string_view log);
  void StopSound(const Clip& clip, bool stopall);  // also the music, if it is this clip
  void StopSound(engine::VoiceId source) { mixer_.stop(source); }
  void StopBGM();
  void StopAllSfx();
  void PlayAllSfx();                                 // starts again all sounds that a voice still holds
  void AddToForbidStopSFXList(engine::VoiceId sfx);  // StopAllSfx() will not stop this voice
  void RemoveFromForbidStopSFXList(engine::VoiceId sfx);

  void SetMute(bool isMute) { isMuted_ = isMute; }  // later sounds are silent; running ones keep their volume

 private:
  struct Sfx {
    engine::VoiceId voice;
    Clip clip;
    engine::PlaySound settings;
    bool isSpared = false;
  };

  engine::PlaySound settingsOf(const ResAudio& row) const;
  engine::VoiceId PlaySFX(const ResAudio& row);
  engine::VoiceId PlayBGM(const ResAudio& row);
  void spare(engine::VoiceId voice, bool isSpared);

  engine::Assets& assets_;
  engine::Mixer& mixer_;
  std::map<std::string, Clip, std::less<>> clips_;  // by their paths; null caches a miss
  std::vector<Sfx> sfxs_;                           // one that has ended is reused
  engine::VoiceId bgm_;
  Clip bgmClip_;
  bool isMuted_ = false;
  engine::Registration audioChanged_;
};

}  // namespace game
