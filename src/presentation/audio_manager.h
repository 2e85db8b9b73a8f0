// The game's sounds by the names of their table rows: one piece of music, and effects beside it, of each clip at
// most three at once. Owned by the game's context; asked from everywhere once the bundle "audio" is open. What
// plays ends by itself, in the mixer. A clip is loaded when it is first played, and stays.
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

  // No handle when nothing was begun: an empty name is silence, an unknown one is logged, a fourth play of one
  // clip is refused, and music that runs already goes on as it is.
  engine::VoiceId PlaySound(std::string_view name);

  void StopSound(std::string_view name);  // every play of its clip
  void StopBGM();
  void StopAllSfx();
  void AddToForbidStopSFXList(engine::VoiceId sfx);  // StopAllSfx() spares this one play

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
  std::unordered_map<std::string_view, Clip> clips_;  // by the text in the table's row; none: a miss
  std::vector<Sfx> sfxs_;                             // some may have ended
  engine::VoiceId bgm_;
  Clip bgmClip_;
  engine::Registration audioChanged_;
};

}  // namespace game
