// The arguments of the skill effects that an actor's own parts carry out. skills/ and combat/ register those
// effects.
#pragma once

#include "entities/navigation/displace_type.h"
#include "framework/tables/arguments.h"

namespace game {

struct BackoffArguments {
  float milliseconds = 0;
  int curve = 0, strength = 0;
  DisplaceType displaceType = DisplaceType::IgnoreObstacle;
  bool isFromHitBox = false;
  static const engine::Fields& fields();
};

struct BackPushArguments {
  float seconds = 0, speed = 0;
  static const engine::Fields& fields();
};

struct BumpWallArguments {
  int rebounds = 0;
  static const engine::Fields& fields();
};

struct StoicArguments {
  float milliseconds = 0;
  static const engine::Fields& fields();
};

struct HideBodyArguments {
  float seconds = 0;
  static const engine::Fields& fields();
};

// Attack is where the source strikes, turned by the effect's OffsetAngle. Facing is the same without that.
enum class LaunchDirection { Attack, TargetPoint, Facing };

struct ProjectFlyingObjectArguments {
  int flyingObject = 0;
  LaunchDirection direction = LaunchDirection::Attack;
  float distance = 0;
  static const engine::Fields& fields();
};

}  // namespace game
