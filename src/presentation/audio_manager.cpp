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
  audioChanged_ = mixer.deviceChanged.add([this] { mixer_.unpause(bgm_); });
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

engine::VoiceId AudioManager::PlaySFX(const ResAudio& row) {
  const Clip clip = GetAudioClip(row.clipPath);
  std::erase_if(sfxs_, [&](const Sfx& sfx) { return !mixer_.isPlaying(sfx.voice); });
  if (!clip || std::ranges::count(sfxs_, clip, &Sfx::clip) >= limitPerClip) return {};
  const engine::VoiceId voice = mixer_.play(clip, {.loop = row.isLoop, .volume = row.volume});
  sfxs_.push_back({.voice = voice, .clip = clip});
  return voice;
}

engine::VoiceId AudioManager::PlayBGM(const ResAudio& row) {
  const Clip clip = GetAudioClip(row.clipPath);
  if (clip == bgmClip_ && mixer_.isPlaying(bgm_)) return {};
  StopBGM();
  bgmClip_ = clip;
  return bgm_ = mixer_.play(clip, {.loop = row.isLoop, .volume = row.volume});
}

AudioManager::Clip AudioManager::GetAudioClip(std::string_view clipPath) {
  if (const auto known = clips_.find(clipPath); known != clips_.end()) return known->second;
  Clip clip = assets_.load<engine::Sound>(bundle, fmt::format("Assets/Audio/{}.ogg", clipPath));
  if (!clip) engine::logWarning("There is no sound {}", clipPath);
  if (clip || assets_.isOpen(bundle)) clips_.emplace(clipPath, clip);
  return clip;
}

void AudioManager::StopSound(std::string_view name) {
  const ResAudio* row = name.empty() ? nullptr : ResourcesManager::Instance().GetResAudioByName(name);
  const Clip clip = row ? GetAudioClip(row->clipPath) : nullptr;
  if (!clip) return;
  if (clip == bgmClip_) return StopBGM();
  for (const Sfx& sfx : sfxs_)
    if (sfx.clip == clip) mixer_.stop(sfx.voice);
}

void AudioManager::StopBGM() { mixer_.stop(bgm_); }

void AudioManager::StopAllSfx() {
  for (const Sfx& sfx : sfxs_)
    if (!sfx.isSpared) mixer_.stop(sfx.voice);
}

void AudioManager::AddToForbidStopSFXList(engine::VoiceId voice) {
  for (Sfx& sfx : sfxs_)
    if (sfx.voice == voice) sfx.isSpared = true;
}

}  // namespace game
