// A wish to move: in a direction, at a speed, for a while. An actor has one at a time.
#pragma once

#include "engine/core/curve.h"
#include "engine/core/math.h"
#include "entities/navigation/nav_map.h"
#include "framework/tables/rows/effect_tables.h"

namespace game {

// Who wishes it: the one further up goes first. None gives way to everybody.
enum class MoveInfoSource { None = 0, MaxGrade = 1, SkillEffect = 2, Dash = 3, Action = 4, Walk = 5 };

struct MoveInfo {
  engine::Vec3 MoveDirect{0, 0, 0};  // on the ground
  float MoveSpeed = 0;               // units a second
  float LifeTimeSecond = 0;          // of game time; walks have no end
  game::MoveInfoSource Source = MoveInfoSource::None;
  ResEffectType SkillEffectType = ResEffectType::None;  // that began it
  DisplaceType MoveDisplaceType = DisplaceType::DigestVector;
  const engine::Curve* MoveSpeedCurve = nullptr;  // its speed over its life, times the following
  float CurveStrength = 0;

  // Filled in when it is taken.
  int Uid = -1;         // -1: there is none
  float AgeSecond = 0;  // for how long he has followed it; time in which he was frozen doesn't count

  bool isRunning() const { return Uid != -1; }
  friend bool operator==(const MoveInfo&, const MoveInfo&) = default;
};

}  // namespace game
