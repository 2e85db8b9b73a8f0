// The types of skill effects. A row of ResSkillEffect selects its handler by one of them: see skill_effects.h.
#pragma once

#include "framework/tables/named_enum.h"

// clang-format off
#define GAME_EFFECT_TYPES(X)                                                                                 \
  X(None, 0) X(Hurt, 1) X(DirectHurt, 2) X(RangeHurt, 3) X(RangeDirectHurt, 4) X(Heal, 5)                    \
  X(Buff, 11) X(RemoveBuff, 12) X(RemoveBuffStack, 13) X(RemoveBuffByTag, 14) X(RangeBuff, 15)               \
  X(ProjectFlyingObject, 31) X(BackoffSingle, 40) X(Stiff, 42) X(Interrupt, 43) X(Stuck, 44)                 \
  X(ChangeAIGroupID, 50) X(NoiseShake, 60) X(OpenDash, 70) X(Stoic, 80)                                      \
  X(WeaponRollEnd, 85) X(WeaponSpecialEnd, 86) X(WeaponNormal1End, 87) X(WeaponNormal2End, 88)               \
  X(WeaponNormal3End, 89)                                                                                    \
  X(WeaponRoll, 90) X(WeaponSpecial, 91) X(WeaponNormal1, 92) X(WeaponNormal2, 93) X(WeaponNormal3, 94)      \
  X(WeaponRollHit, 95) X(WeaponSpecialHit, 96) X(WeaponNormal1Hit, 97) X(WeaponNormal2Hit, 98)               \
  X(WeaponNormal3Hit, 99)                                                                                    \
  X(CreateInteractableObj, 100) X(Summon, 101) X(HideBody, 103) X(TraceOppoActor, 104)                       \
  X(RecycleFallingObj, 105) X(BossCamera, 106) X(BossCameraPlayer, 107) X(BackPush, 108)                     \
  X(FlyingObjectHit, 190) X(FlyingObjectDeath, 191) X(ThunderBallDeath, 291) X(ToNextLevel, 301)             \
  X(FindNextInteractableGo, 401) X(Park, 402) X(CreateEmitter, 501) X(BumpWall, 601)                         \
  X(StartGuideMove, 701) X(EndGuideMove, 702) X(StartGuideRoll, 703) X(EndGuideRoll, 704)                    \
  X(StartGuideUseSkill, 705) X(EndGuideUseSkill, 706) X(StartGuideGoDeep, 707) X(EndGuideGoDeep, 708)        \
  X(PlaySound, 900)
// clang-format on
NAMED_ENUM(ResEffectType, GAME_EFFECT_TYPES);
