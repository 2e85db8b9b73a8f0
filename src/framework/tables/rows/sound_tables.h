// The table of sounds and music. Code and other tables refer to them by name.
#pragma once

#include <string>
#include <string_view>

#include "engine/data/fields_fwd.h"
#include "framework/tables/table.h"

namespace game {

enum class ResAudioType { SFX = 1, BGM = 2 };

struct ResAudio {
  static constexpr std::string_view table = "ResAudio";
  static const engine::Fields& fields();

  int id = 0;
  std::string name;
  ResAudioType type = ResAudioType::SFX;
  std::string clipPath;
  bool isLoop = false;
  float volume = 1;
};
struct ResAudioSO : Table<ResAudio, &ResAudio::id> {
  using Table::Table;
  Index<ResAudio, std::string_view> byName{rows(), &ResAudio::name};
};

}  // namespace game
