// The tables of entities other than actors: flying objects (projectiles), the emitters that fire them, summons and
// interactables.
#pragma once

#include <string>
#include <vector>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "framework/tables/table.h"

namespace game {

enum class ResBulletFuncType { Normal = 0, Catapult = 1, Trace = 2, Rebound = 3, Parabola = 4 };

struct ResFlyingObject {
  static constexpr std::string_view table = "ResFlyingObject";
  static const engine::Fields& fields();

  int id = 0;
  std::string name;
  std::string templateName, templateBundle, resBundle;
  engine::Vec3 size{1, 1, 1};
  float movespeed = 0;
  std::vector<std::string> permanentEffect;
  int triggerTimes = -1;
  ResBulletFuncType funcType = ResBulletFuncType::Normal;
  std::vector<float> catapultParams, traceParams, parabolaParams, reboundParams;
  float lifetime = -1;
  std::vector<int> hitEffectsID;
  std::string hitSFX;
  int hitScreenEffectID = 0;
  std::vector<std::string> hitVFX, bornVFX, deathVFX;
  std::string deathSFX;
  std::vector<std::string> explosionPointVFX;
  std::vector<int> deathEffectIDs, initBuffIDs;
  std::string warnningTargetposVfx;
  float warnningTargetposVfxRadius = 0;
};
using ResFlyingObjectSO = Table<ResFlyingObject, &ResFlyingObject::id>;

enum class ResRangeEmitRangeType { None = 0, Sector = 1, Ring = 2 };
enum class ResScatteringType { None = 0, Sector = 1, Parallel = 2, Range = 3 };

struct ResEmitter {
  static constexpr std::string_view table = "ResEmitter";
  static const engine::Fields& fields();

  int id = 0;
  std::string name;
  int bulletID = 0;
  std::vector<std::string> bornVFX, deathVFX, permanentEffect;
  float lifetime = 0;
  engine::Vec3 emitStartPosOffset{0, 0, 0};
  ResRangeEmitRangeType RangeEmitRangeType = ResRangeEmitRangeType::None;
  std::vector<float> rangeEmitRangeAverageParams, rangeEmitRangeRandomParams;
  std::vector<float> continueEmitParams;
  ResScatteringType scatteringType = ResScatteringType::Sector;
  bool isRandomEmit = false;
  int bulletsCount = 1;
  std::vector<float> sectorEmitAverageParams, sectorEmitRandomParams;
  std::vector<float> parallelEmitAverageParams, parallelEmitRandomParams;
};
using ResEmitterSO = Table<ResEmitter, &ResEmitter::id>;

enum class ResSummonType {
  None = 0,
  FloorAOE = 1,
  Emitter = 2,
  ThunderBall = 3,
  AbsorbThunderBall = 4,
  PoisonFog = 5,
  GrowthPool = 6,
  Flower = 7,
  HitColliderAOE = 8,
};

struct ResSummon {
  static constexpr std::string_view table = "ResSummon";
  static const engine::Fields& fields();

  int id = 0;
  std::string name;
  std::string templateName, templateBundle, resBundle;
  ResSummonType resSummonType = ResSummonType::None;
  std::vector<std::string> bornVFX, permanentVFX, deathVFX, explosionPointVFX;
  std::vector<int> initEffectIDs, deathEffectIDs, initBuffIDs;
  float lifeTime = 0, deathRemainTime = 0;
  engine::Vec3 initOffset{0, 0, 0};
  float platRadius = 0;
  bool isFloor = false;
  engine::Vec3 size{1, 1, 1};
};
using ResSummonSO = Table<ResSummon, &ResSummon::id>;

enum class ResInteractabelObjType { None = 0, Static = 1, FallingObj = 2 };
enum class ResInteractType { None = 0, Touch = 1, Button = 2, Attack = 3 };
enum class ResInteractEventType { None = 0, UI = 1 };

struct ResInteractable {
  static constexpr std::string_view table = "ResInteractable";
  static const engine::Fields& fields();

  int id = 0;
  std::string name;
  std::string templateName, templateBundle, resBundle;
  ResInteractabelObjType interactableObjType = ResInteractabelObjType::None;
  float validDistance = 0;
  ResInteractType interactType = ResInteractType::None;
  std::vector<std::string> interactTypeArgs;
  ResInteractEventType interactEventType = ResInteractEventType::None;
  std::vector<std::string> interactEventTypeArgs;
  std::vector<int> successEffectIDs, failEffectIDs;
  std::vector<std::string> bornVFX, permanentEffect, deathVFX, interactSuccVFX;
  std::string bornAnimation, deathAnimation;
  float lifetime = 0, deathRemainTime = 0, recycleTime = 0;
  std::string interactEventStartSFX, interactingSFX, interactEventSucSFX;
};
using ResInteractableSO = Table<ResInteractable, &ResInteractable::id>;

}  // namespace game
