// The action tables: actions and their phases, their animations and effects, the mapping from the player's
// commands to actions, and attack combos.
#pragma once

#include <string>
#include <vector>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "framework/tables/table.h"

namespace game {

enum class ResVfxCoordSystem { World = 0, Self = 1 };
enum class ResBaseEffectPosType { None = 0, HitBox = 1 };

// The baseEffect... lists are parallel arrays with one entry for each visual effect of the action.
struct ResAnimationConfig {
  static constexpr std::string_view table = "ResAnimationConfig";
  static const engine::Fields& fields();

  // A command that may interrupt an action.
  struct RuleParse {
    int cmdID = 0;
    bool isImmediatelyAbort = true;
  };

  int index = 0;
  int id = 0;
  std::vector<std::string> baseEffectSOName;
  bool isVFXLifeSameAction = false;
  std::vector<int> baseEffectDelay;
  std::vector<int> baseEffectIsFollowLogicDirect, baseEffectIsNeedParallel;
  ResBaseEffectPosType baseEffectPosType = ResBaseEffectPosType::None;
  std::vector<std::string> baseEffectParents;
  std::vector<std::string> hitEffectSOName, explosionPointFXSOName;
  std::string baseSFXPath;
  int baseSFXDelay = 0;
  std::string hitSFXPath;
  std::string aniNodeName;
  int aniNodeType = 0;
  std::string alias;
  float aniAllTimeMS = 0;
  float animationTimeScale = 1;
  ResVfxCoordSystem baseEffectResVfxCoordSystem = ResVfxCoordSystem::World;
};
using ResAnimationConfigSO = Table<ResAnimationConfig, &ResAnimationConfig::id>;

enum class ResActionKind { None = 0, KindRoll = 1, KindAttack = 2, KindHurt = 3, KindMove = 4, KindLogic = 5 };
enum class DisplayFilter { NormalWalkFilter = 0, RollFilter = 1, FlashFilter = 2, FlyFilter = 3 };
enum class ResActionTargetWay { RealTime = 0, FixedTime = 1 };
enum class ResEmitDecisionType { None = 0, Direct = 1, Point = 2 };
enum class ResEmitDecisionForwardKind { World = 0, SelfFaceDirect = 1, LinkLine = 2 };
enum class ResPointDecisionTargetCamp { Self = 0, Oppo = 1 };
enum class ResPointDecisionOffsetSys { World = 0, SelfLocal = 1, LinkLine = 2 };

// An action has three phases: pre (wind-up), use (active) and back (recovery). Times are in milliseconds on the
// action's own clock.
struct ResAction {
  static constexpr std::string_view table = "ResAction";
  static const engine::Fields& fields();

  int index = 0;
  int id = 0;
  std::string alias;
  ResActionKind actionKind = ResActionKind::None;
  bool isAttackFaceToOppo = false, isChangeHitOffsetAngle = false;
  std::string hitColliderBoxName;
  int linkChainActionsEndID = 0;
  int hitOffsetAngle = 0;
  int aniConfigID = 0;
  int backExcuteActionID = 0;
  DisplayFilter displayFilter = DisplayFilter::NormalWalkFilter;

  ResActionTargetWay actionTargetWay = ResActionTargetWay::RealTime;
  ResEmitDecisionType emitDecisionType = ResEmitDecisionType::None;
  ResEmitDecisionForwardKind directDecisionForwadKind = ResEmitDecisionForwardKind::World;
  std::vector<float> directDecisionForwardParams;
  ResPointDecisionTargetCamp pointDecisionTargetCamp = ResPointDecisionTargetCamp::Self;
  ResPointDecisionOffsetSys pointDecisionOffsetSys = ResPointDecisionOffsetSys::World;
  engine::Vec3 pointDecisionOffset{0, 0, 0};
  bool checkWariningFlyObj = false;

  int CD = 0;
  int preUIEffectID = -1, preScreenEffectID = -1, hitScreenEffectID = -1;
  std::vector<int> preEffectsID, useEffectsID, useLeaveEffectsID, hitEffectsID;
  std::string warningHitboxVFX;
  int preStartTickMS = 0, useStartTickMS = 0, backStartTickMS = 0, allTime = 0;
  std::vector<int> preInputRule, useInputRule, backInputRule;
  float beforeInputTime = 0;
  float displaceSpeed = 0;
  std::vector<float> firstCDRange;
  int cooldown = 0;
  int maxStacks = 1;

  // Init() derives the members below from the columns when the table loads.
  void Init();
  std::vector<ResAnimationConfig::RuleParse> preInputRuleConfig, useInputRuleConfig, backInputRuleConfig;
  float preStateTimeMS = 0, useStateTimeMS = 0;  // when the phases end
  float preStateRealTimeMS = 0, useStateRealTimeMS = 0, backStateRealTimeMS = 0,
        allStateRealTimeMS = 0;  // durations
};
using ResActionSO = Table<ResAction, &ResAction::id>;

struct ResCMDMapper {
  static constexpr std::string_view table = "ResCMDMapper";
  static const engine::Fields& fields();

  int index = 0;
  int id = 0;
  int atk1ActionID = 0, atk2ActionID = 0, atk3ActionID = 0;
  int rollActionID = 0, speAtkActionID = 0;
};
using ResCMDMapperSO = Table<ResCMDMapper, &ResCMDMapper::id>;

struct ResNormalAttackCMDComboConfig {
  static constexpr std::string_view table = "ResNormalAttackCMDComboConfig";
  static const engine::Fields& fields();

  int index = 0;
  int id = 0;
  std::vector<int> addComboCmdIDs, fixedComboCmdIDs;
  int maxComboTimeMS = 0;
};
using ResNormalAttackCMDComboConfigSO = Table<ResNormalAttackCMDComboConfig, &ResNormalAttackCMDComboConfig::id>;

}  // namespace game
