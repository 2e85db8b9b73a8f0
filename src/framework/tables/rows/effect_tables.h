// The effect tables: skill effects (what a hit, a card or a room object does), camera and screen effects, and boss
// entrances.
#pragma once

#include <string>
#include <vector>

#include "framework/tables/row_arguments.h"
#include "framework/tables/table.h"

namespace game {

enum class ResEffectType;  // see effect_type.h

struct ResSkillEffect {
  static constexpr std::string_view table = "ResSkillEffect";
  static const engine::Fields& fields();

  int id = 0;
  ResEffectType type{};
  RowArguments args;
};
using ResSkillEffectSO = Table<ResSkillEffect, &ResSkillEffect::id>;

enum class ResScreenType { None = 0, CameraEffectQuake = 1, CameraEffectShake = 2, CameraEffectZoom = 3 };

struct ResScreenEffect {
  static constexpr std::string_view table = "ResScreenEffect";
  static const engine::Fields& fields();

  int id = 0;
  ResScreenType type = ResScreenType::None;
  float delayExcuteTime = 0;
  std::vector<std::string> args;
};
using ResScreenEffectSO = Table<ResScreenEffect, &ResScreenEffect::id>;

struct ResUIScreenEffect {
  static constexpr std::string_view table = "ResUIScreenEffect";
  static const engine::Fields& fields();

  int index = 0;
  int id = 0;
  int priority = 0;
};
using ResUIScreenEffectSO = Table<ResUIScreenEffect, &ResUIScreenEffect::id>;

// The timeline of a boss's entrance. Each delay counts from the step that starts it.
struct ResBossCamera {
  static constexpr std::string_view table = "ResBossCamera";
  static const engine::Fields& fields();

  int BossID = 0;
  float DelayLookTime = 0, CloseUITime = 0, OpenFogUITime = 0;
  std::string BossBGMName;
  float PlayBossBGMTime = 0, OpenBossNameTime = 0, OpenBossBarTime = 0;
  std::vector<int> ScreenEffectID;
  float CloseFogTime = 0, OpenUITime = 0;
};
using ResBossCameraSO = Table<ResBossCamera, &ResBossCamera::BossID>;

}  // namespace game
