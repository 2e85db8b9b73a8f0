// A move request: a direction, a speed and a duration. An actor follows one at a time.
#pragma once

#include "engine/core/curve.h"
#include "engine/core/math.h"
#include "entities/navigation/displace_type.h"
#include "framework/tables/rows/effect_tables.h"

namespace game {

// The source of a request. A lower value has the higher priority, except that None yields to all others.
enum class MoveInfoSource { None = 0, MaxGrade = 1, SkillEffect = 2, Dash = 3, Action = 4, Walk = 5 };

struct MoveInfo {
  engine::Vec3 MoveDirect{0, 0, 0};  // on the ground
  float MoveSpeed = 0;               // units per second
  float LifeTimeSecond = 0;          // game time; ignored for Walk
  game::MoveInfoSource Source = MoveInfoSource::None;
  ResEffectType SkillEffectType{};  // the effect that caused it
  DisplaceType MoveDisplaceType = DisplaceType::DigestVector;
  const engine::Curve* MoveSpeedCurve = nullptr;  // speed over the lifetime, times CurveStrength
  float CurveStrength = 0;

  // Set when the request is accepted.
  int Uid = -1;         // -1 if there is no request
  float AgeSecond = 0;  // time followed so far, excluding hit-stop

  bool isRunning() const { return Uid != -1; }
  friend bool operator==(const MoveInfo&, const MoveInfo&) = default;
};

}  // namespace game
