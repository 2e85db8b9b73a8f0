// The effect tables: skill effects (what a hit, a card or a room object does), camera and screen effects, and boss
// entrances.
#pragma once

#include <string>
#include <vector>

#include "framework/tables/row_arguments.h"
#include "framework/tables/table.h"

namespace game {

// Selects the handler that runs an effect.
// clang-format off
enum class ResEffectType {
  None = 0, Hurt = 1, DirectHurt = 2, RangeHurt = 3, RangeDirectHurt = 4, Heal = 5,
  Buff = 11, RemoveBuff = 12, RemoveBuffStack = 13, RemoveBuffByTag = 14, RangeBuff = 15,
  ProjectFlyingObject = 31, BackoffSingle = 40, Stiff = 42, Interrupt = 43, Stuck = 44,
  ChangeAIGroupID = 50, NoiseShake = 60, OpenDash = 70, Stoic = 80,
  WeaponRollEnd = 85, WeaponSpecialEnd = 86, WeaponNormal1End = 87, WeaponNormal2End = 88, WeaponNormal3End = 89,
  WeaponRoll = 90, WeaponSpecial = 91, WeaponNormal1 = 92, WeaponNormal2 = 93, WeaponNormal3 = 94,
  WeaponRollHit = 95, WeaponSpecialHit = 96, WeaponNormal1Hit = 97, WeaponNormal2Hit = 98, WeaponNormal3Hit = 99,
  CreateInteractableObj = 100, Summon = 101, HideBody = 103, TraceOppoActor = 104, RecycleFallingObj = 105,
  BossCamera = 106, BossCameraPlayer = 107, BackPush = 108,
  FlyingObjectHit = 190, FlyingObjectDeath = 191, ThunderBallDeath = 291,
  ToNextLevel = 301, FindNextInteractableGo = 401, Park = 402, CreateEmitter = 501, BumpWall = 601,
  StartGuideMove = 701, EndGuideMove = 702, StartGuideRoll = 703, EndGuideRoll = 704,
  StartGuideUseSkill = 705, EndGuideUseSkill = 706, StartGuideGoDeep = 707, EndGuideGoDeep = 708,
  PlaySound = 900,
};
// clang-format on

struct ResSkillEffect {
  static constexpr std::string_view table = "ResSkillEffect";
  static const engine::Fields& fields();

  int id = 0;
  ResEffectType type = ResEffectType::None;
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
