#include "presentation/audio_manager.h"

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/sound_tables.h"

namespace game {
namespace {

constexpr std::string_view bundle = "audio";
constexpr int limitPerClip = 3;  // more voices of one clip would only make it louder

}  // namespace

AudioManager::AudioManager(engine::Assets& assets, engine::Mixer& mixer) : assets_(assets), mixer_(mixer) {
  // The system may have paused the music when the output device was removed.
  audioChanged_ = mixer.deviceChanged.add([this] {
    if (!isMuted_) mixer_.unpause(bgm_);
  });
}

engine::VoiceId AudioManager::PlaySound(std::string_view name) {
  if (name.empty()) return {};
  const ResAudio* row = ResourcesManager::Instance().GetResAudioByName(name);
  if (!row) {
    engine::logError("AudioManager.PlaySound: Audio [{}] doesnt exist. ", name);
    return {};
  }
  return row->type == ResAudioType::BGM ? PlayBGM(*row) : PlaySFX(*row);
}

engine::PlaySound AudioManager::settingsOf(const ResAudio& row) const {
  return {.loop = row.isLoop, .volume = isMuted_ ? 0 : row.volume};
}

engine::VoiceId AudioManager::PlaySFX(const ResAudio& row) {
  const Clip clip = GetAudioClip(row.clipPath);
  const auto isPlaying = [&](const Sfx& sfx) { return mixer_.isPlaying(sfx.voice); };
  const auto isSame = [&](const Sfx& sfx) { return sfx.clip == clip && isPlaying(sfx); };
  if (!clip || std::ranges::count_if(sfxs_, isSame) >= limitPerClip) return {};
  auto free = std::ranges::find_if_not(sfxs_, isPlaying);
  if (free == sfxs_.end()) free = sfxs_.emplace(free);
  *free = {.voice = mixer_.play(clip, settingsOf(row)), .clip = clip, .settings = settingsOf(row)};
  return free->voice;
}

engine::VoiceId AudioManager::PlayBGM(const ResAudio& row) {
  const Clip clip = GetAudioClip(row.clipPath);
  if (clip == bgmClip_ && mixer_.isPlaying(bgm_)) return {};
  StopBGM();
  bgmClip_ = clip;
  return bgm_ = mixer_.play(clip, settingsOf(row));
}

AudioManager::Clip AudioManager::GetAudioClip(std::string_view clipPath) {
  if (const auto known = clips_.find(clipPath); known != clips_.end()) return known->second;
  Clip clip = assets_.load<engine::Sound>(bundle, fmt::format("Assets/Audio/{}.ogg", clipPath));
  if (!clip) engine::logWarning("There is no sound {}", clipPath);
  if (clip || assets_.isOpen(bundle)) clips_.emplace(clipPath, clip);
  return clip;
}

void AudioManager::StopSound(std::string_view name, bool stopall, std::string_view log) {
  const ResAudio* row = name.empty() ? nullptr : ResourcesManager::Instance().GetResAudioByName(name);
  if (row && !row->clipPath.empty()) StopSoundByClipName(row->clipPath, stopall, log);
}

void AudioManager::StopSoundByClipName(std::string_view clipname, bool stopall, std::string_view log) {
  if (clipname.empty()) return engine::logWarning(" [{}] 音效名为空，请检查配置", log);
  const auto known = clips_.find(clipname);
  if (known == clips_.end() || !known->second) return;  // It has never been played.
  if (known->second == bgmClip_) return StopBGM();
  StopSound(known->second, stopall);
}

void AudioManager::StopSound(const Clip& clip, bool stopall) {
  if (clip == bgmClip_) StopBGM();
  for (const Sfx& sfx : sfxs_) {
    if (sfx.clip != clip || !mixer_.isPlaying(sfx.voice)) continue;
    mixer_.stop(sfx.voice);
    if (!stopall) return;
  }
}

void AudioManager::StopBGM() { mixer_.stop(bgm_); }

void AudioManager::StopAllSfx() {
  for (const Sfx& sfx : sfxs_)
    if (!sfx.isSpared) mixer_.stop(sfx.voice);
}

void AudioManager::PlayAllSfx() {
  for (Sfx& sfx : sfxs_) {
    mixer_.stop(sfx.voice);
    sfx.voice = mixer_.play(sfx.clip, sfx.settings);
  }
}

void AudioManager::AddToForbidStopSFXList(engine::VoiceId voice) { spare(voice, true); }
void AudioManager::RemoveFromForbidStopSFXList(engine::VoiceId voice) { spare(voice, false); }

void AudioManager::spare(engine::VoiceId voice, bool isSpared) {
  for (Sfx& sfx : sfxs_)
    if (sfx.voice == voice) sfx.isSpared = isSpared;
}

}  // namespace game
