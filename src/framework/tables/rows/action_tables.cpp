#include "framework/tables/rows/action_tables.h"

#include "engine/data/fields.h"
#include "framework/tables/columns.h"

namespace engine {
template <>
struct EnumNames<game::ResVfxCoordSystem> {
  static constexpr std::string_view names[] = {"World", "Self"};
};
template <>
struct EnumNames<game::ResBaseEffectPosType> {
  static constexpr std::string_view names[] = {"None", "HitBox"};
};
template <>
struct EnumNames<game::ResActionKind> {
  static constexpr std::string_view names[] = {"None",     "KindRoll", "KindAttack",
                                               "KindHurt", "KindMove", "KindLogic"};
};
template <>
struct EnumNames<game::DisplayFilter> {
  static constexpr std::string_view names[] = {"NormalWalkFilter", "RollFilter", "FlashFilter", "FlyFilter"};
};
template <>
struct EnumNames<game::ResActionTargetWay> {
  static constexpr std::string_view names[] = {"RealTime", "FixedTime"};
};
template <>
struct EnumNames<game::ResEmitDecisionType> {
  static constexpr std::string_view names[] = {"None", "Direct", "Point"};
};
template <>
struct EnumNames<game::ResEmitDecisionForwardKind> {
  static constexpr std::string_view names[] = {"World", "SelfFaceDirect", "LinkLine"};
};
template <>
struct EnumNames<game::ResPointDecisionTargetCamp> {
  static constexpr std::string_view names[] = {"Self", "Oppo"};
};
template <>
struct EnumNames<game::ResPointDecisionOffsetSys> {
  static constexpr std::string_view names[] = {"World", "SelfLocal", "LinkLine"};
};
}  // namespace engine

namespace game {

const engine::Fields& ResAnimationConfig::fields() {
  using R = ResAnimationConfig;
  static constexpr engine::FieldRule flags{.min = 0, .max = 1};
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"id", &R::id, "the key", column::key},
      {"baseEffectSOName", &R::baseEffectSOName,
       "the visual effects; the other baseEffect lists need one entry for each", column::effect},
      {"isVFXLifeSameAction", &R::isVFXLifeSameAction, "the effects end with the action"},
      {"baseEffectDelay", &R::baseEffectDelay, "each effect's start, in ms on the action's clock", {.min = 0}},
      {"baseEffectIsFollowLogicDirect", &R::baseEffectIsFollowLogicDirect, "1: rotates with the actor's aim",
       flags},
      {"baseEffectIsNeedParallel", &R::baseEffectIsNeedParallel, "unused, but it needs one entry for each effect",
       flags},
      {"baseEffectPosType", &R::baseEffectPosType, "HitBox: the effects spawn at the hit box"},
      {"baseEffectParents", &R::baseEffectParents, "the actor's child that each effect is attached to"},
      {"hitEffectSOName", &R::hitEffectSOName, "visual effects on the actor that was hit", column::effect},
      {"explosionPointFXSOName", &R::explosionPointFXSOName, "visual effects at the hit position", column::effect},
      {"baseSFXPath", &R::baseSFXPath, "the sound of the action", column::sound},
      {"baseSFXDelay", &R::baseSFXDelay, "when it plays, in ms on the action's clock", {.min = 0}},
      {"hitSFXPath", &R::hitSFXPath, "the sound of a hit", column::sound},
      {"aniNodeName", &R::aniNodeName, "the name of the animation"},
      {"aniNodeType", &R::aniNodeType, "unused"},
      {"alias", &R::alias, "a label for authors"},
      {"aniAllTimeMS", &R::aniAllTimeMS, "animation length in ms; the death state waits for it", {.min = 0}},
      {"animationTimeScale", &R::animationTimeScale, "the playback speed", {.min = 0}},
      {"baseEffectResVfxCoordSystem", &R::baseEffectResVfxCoordSystem, "Self: the effects move with the actor"},
  });
  return list;
}

const engine::Fields& ResAction::fields() {
  using R = ResAction;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"id", &R::id, "the key: the actor's id x 1000 + n; n = 1 is its roll", column::key},
      {"alias", &R::alias, "a label for authors"},
      {"actionKind", &R::actionKind, "the action's category"},
      {"isAttackFaceToOppo", &R::isAttackFaceToOppo, "the actor faces its opponent first"},
      {"isChangeHitOffsetAngle", &R::isChangeHitOffsetAngle, "the action sets its own hitOffsetAngle"},
      {"hitColliderBoxName", &R::hitColliderBoxName, "its hit box, among the actor's colliders; empty: none"},
      {"linkChainActionsEndID", &R::linkChainActionsEndID, "last action of its chain; 0: itself", column::action},
      {"hitOffsetAngle", &R::hitOffsetAngle,
       "the minimum angle between its attacks and the screen's vertical, in degrees"},
      {"aniConfigID", &R::aniConfigID, "animation and effects", column::animation},
      {"backExcuteActionID", &R::backExcuteActionID, "started when the last phase begins", column::action},
      {"displayFilter", &R::displayFilter, "which obstacles the actor can cross"},
      {"actionTargetWay", &R::actionTargetWay, "RealTime: a monster keeps aiming until it attacks"},
      {"emitDecisionType", &R::emitDecisionType, "aims projectiles by direction or at a point"},
      {"directDecisionForwadKind", &R::directDecisionForwadKind, "Direct: the reference direction"},
      {"directDecisionForwardParams", &R::directDecisionForwardParams, "Direct: [angle offset in degrees]"},
      {"pointDecisionTargetCamp", &R::pointDecisionTargetCamp, "Point: whose position is used"},
      {"pointDecisionOffsetSys", &R::pointDecisionOffsetSys, "Point: the offset's coordinate system"},
      {"pointDecisionOffset", &R::pointDecisionOffset, "Point: the offset from that position"},
      {"checkWariningFlyObj", &R::checkWariningFlyObj, "marks where its flying objects will land"},
      {"CD", &R::CD, "a note for authors; the game uses cooldown"},
      {"preUIEffectID", &R::preUIEffectID, "UI screen effect at the start", {.refersTo = "ResUIScreenEffect"}},
      {"preScreenEffectID", &R::preScreenEffectID, "camera effect at the start", column::screenEffect},
      {"hitScreenEffectID", &R::hitScreenEffectID, "camera effect on each hit", column::screenEffect},
      {"preEffectsID", &R::preEffectsID, "skill effects run when the action begins", column::skillEffect},
      {"useEffectsID", &R::useEffectsID, "skill effects run when the use phase begins", column::skillEffect},
      {"useLeaveEffectsID", &R::useLeaveEffectsID, "skill effects run after the use phase", column::skillEffect},
      {"hitEffectsID", &R::hitEffectsID, "skill effects run on each hit", column::skillEffect},
      {"warningHitboxVFX", &R::warningHitboxVFX, "telegraph over the hit box before the attack", column::effect},
      {"preStartTickMS",
       &R::preStartTickMS,
       "when the first phase (wind-up) begins: the action's clock starts at these ms",
       {.min = 0}},
      {"useStartTickMS", &R::useStartTickMS, "when the use phase (active) begins, in ms", {.min = 0}},
      {"backStartTickMS", &R::backStartTickMS, "when the last phase (recovery) begins, in ms", {.min = 0}},
      {"allTime", &R::allTime, "when the action ends, in ms", {.min = 0}},
      {"preInputRule", &R::preInputRule,
       "commands that may interrupt the first phase; 101 is a roll, 102 the special attack, 103 an attack, and "
       "201 to 203 are those of hero 2"},
      {"useInputRule", &R::useInputRule, "the same for the use phase"},
      {"backInputRule", &R::backInputRule, "the same for the last phase"},
      {"beforeInputTime",
       &R::beforeInputTime,
       "how long such a command stays in the input buffer, in ms",
       {.min = 0}},
      {"displaceSpeed", &R::displaceSpeed, "how fast it moves the actor, in units per second"},
      {"firstCDRange", &R::firstCDRange, "[min, max] ms before its first use, or empty", {.min = 0}},
      {"cooldown", &R::cooldown, "ms until it can be used again", {.min = 0}},
      {"maxStacks", &R::maxStacks, "the maximum number of charges", {.min = 1}},
  });
  return list;
}

void ResAction::Init() {
  preStateTimeMS = static_cast<float>(useStartTickMS);
  useStateTimeMS = static_cast<float>(backStartTickMS);
  preStateRealTimeMS = static_cast<float>(useStartTickMS - preStartTickMS);
  useStateRealTimeMS = static_cast<float>(backStartTickMS - useStartTickMS);
  backStateRealTimeMS = static_cast<float>(allTime - backStartTickMS);
  allStateRealTimeMS = static_cast<float>(allTime - preStartTickMS);

  const auto parse = [](const std::vector<int>& commands) {
    std::vector<ResAnimationConfig::RuleParse> rules;
    rules.reserve(commands.size());
    for (int command : commands) rules.push_back({.cmdID = command});
    return rules;
  };
  preInputRuleConfig = parse(preInputRule);
  useInputRuleConfig = parse(useInputRule);
  backInputRuleConfig = parse(backInputRule);
}

const engine::Fields& ResCMDMapper::fields() {
  using R = ResCMDMapper;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"id", &R::id, "the key", column::key},
      {"atk1ActionID", &R::atk1ActionID, "the first attack of the combo", column::action},
      {"atk2ActionID", &R::atk2ActionID, "the second attack of the combo", column::action},
      {"atk3ActionID", &R::atk3ActionID, "the third attack of the combo", column::action},
      {"rollActionID", &R::rollActionID, "the roll", column::action},
      {"speAtkActionID", &R::speAtkActionID, "the special attack", column::action},
  });
  return list;
}

const engine::Fields& ResNormalAttackCMDComboConfig::fields() {
  using R = ResNormalAttackCMDComboConfig;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"id", &R::id, "the command that started the running action", column::key},
      {"addComboCmdIDs", &R::addComboCmdIDs, "commands that advance the combo"},
      {"fixedComboCmdIDs", &R::fixedComboCmdIDs, "commands that do not break the combo"},
      {"maxComboTimeMS", &R::maxComboTimeMS, "the combo window after an action, in ms", {.min = 0}},
  });
  return list;
}

}  // namespace game
