// The table of actors: heroes, monsters, bosses and statues.
#pragma once

#include <string>
#include <vector>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "framework/tables/table.h"

namespace game {

enum class ResActorType { None = 0, Hero = 1, Boss = 2, Elite = 3, Mob = 4 };

struct ResActor {
  static constexpr std::string_view table = "ResActor";
  static const engine::Fields& fields();

  int index = 0;
  int id = 0;
  std::string name;
  std::string templateName, templateBundle, resBundle;

  bool isShowDanger = false;
  float radius = 0.5f;
  engine::Vec3 size{1, 1, 1};
  ResActorType actorType = ResActorType::None;
  float height = 1, centerHeight = 0.5f, hpwidth = 1;
  int forwardRotationLimit = 0, backwardRotationLimit = 0;
  int hitForwardRotationLimit = 0, hitBackwardRotationLimit = 0;

  float atk = 0, def = 0;
  int hp = 1;
  float movespeed = 0, attackspeed = 1, critRatio = 0, critDamage = 150, hurtReduce = 0, damageEnhance = 0;
  // One entry for each ResElementType.
  std::vector<float> eleHurtReduce = std::vector<float>(6), eleDamageEnhance = std::vector<float>(6);
  float lifetime = -1;
  bool isBackPush = false, stiffable = false, interruptable = false;
  int backoffResist = 0;
  bool receiveStuck = false;

  std::vector<int> presetActionPool;
  int AIGroupID = 0, hurtActionID = 0, cmdMapperID = 0;
  int sleepAniConfigID = 0, reviveAniConfigID = 0, moveAniConfigID = 0;
  int onHurtAniConfigID = 0, deathAniConfigID = 0;
  std::vector<std::string> bornVFX, deathVFX, permanentVFX;
  std::vector<int> partsIDs;

  float goldDrop = 0, diamondDrop = 0;
  int hpDropRate = 0, cardDropRate = 0;
  std::vector<int> initBuffIDs;
  std::vector<float> actorColor;
  bool isCloseMeshCombine = false;
  std::vector<int> itemDrop;
};
using ResActorSO = Table<ResActor, &ResActor::id>;

}  // namespace game
