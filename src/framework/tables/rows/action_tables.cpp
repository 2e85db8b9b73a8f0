#include "framework/tables/rows/action_tables.h"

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
      {"index", &R::index, "for the author's own numbering"},
      {"id", &R::id, "the key", column::key},
      {"baseEffectSOName", &R::baseEffectSOName, "the effects of the action", column::effect},
      {"isVFXLifeSameAction", &R::isVFXLifeSameAction, "they end with the action"},
      {"baseEffectDelay", &R::baseEffectDelay, "when each begins, in ms on the action's clock", {.min = 0}},
      {"baseEffectIsFollowLogicDirect", &R::baseEffectIsFollowLogicDirect, "1: turns with the actor's aim", flags},
      {"baseEffectIsNeedParallel", &R::baseEffectIsNeedParallel, "a flag of each effect", flags},
      {"baseEffectPosType", &R::baseEffectPosType, "HitBox: they stand where the blow falls"},
      {"baseEffectParents", &R::baseEffectParents, "the piece of the actor that each hangs on"},
      {"hitEffectSOName", &R::hitEffectSOName, "effects on who was hit", column::effect},
      {"explosionPointFXSOName", &R::explosionPointFXSOName, "effects at the place of a hit", column::effect},
      {"baseSFXPath", &R::baseSFXPath, "the sound of the action", column::sound},
      {"baseSFXDelay", &R::baseSFXDelay, "when it plays, in ms on the action's clock", {.min = 0}},
      {"hitSFXPath", &R::hitSFXPath, "the sound of a hit", column::sound},
      {"aniNodeName", &R::aniNodeName, "the animation"},
      {"aniNodeType", &R::aniNodeType, "1: blended with others by weight"},
      {"alias", &R::alias, "the author's name for it"},
      {"aniAllTimeMS", &R::aniAllTimeMS, "how long the animation is; dying waits for it", {.min = 0}},
      {"animationTimeScale", &R::animationTimeScale, "how fast it plays", {.min = 0}},
      {"baseEffectResVfxCoordSystem", &R::baseEffectResVfxCoordSystem, "Self: the effects move with the actor"},
  });
  return list;
}

const engine::Fields& ResAction::fields() {
  using R = ResAction;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "for the author's own numbering"},
      {"id", &R::id, "the key: the actor's id x 1000 + n; n = 1 is its roll", column::key},
      {"alias", &R::alias, "the author's name for it"},
      {"actionKind", &R::actionKind, "what it is to others"},
      {"isAttackFaceToOppo", &R::isAttackFaceToOppo, "turns to the opponent first"},
      {"isChangeHitOffsetAngle", &R::isChangeHitOffsetAngle, "brings its own hitOffsetAngle"},
      {"hitColliderBoxName", &R::hitColliderBoxName, "its hit box, among the actor's colliders; empty: none"},
      {"linkChainActionsEndID", &R::linkChainActionsEndID, "the last of its chain; 0: itself", column::action},
      {"hitOffsetAngle", &R::hitOffsetAngle, "how far hits may aim beside the look, in degrees"},
      {"aniConfigID", &R::aniConfigID, "animation and effects", column::animation},
      {"backExcuteActionID", &R::backExcuteActionID, "started when the last phase begins", column::action},
      {"displayFilter", &R::displayFilter, "what it can cross"},
      {"actionTargetWay", &R::actionTargetWay, "RealTime: a monster keeps aiming until it strikes"},
      {"emitDecisionType", &R::emitDecisionType, "aims what it fires by direction or at a point"},
      {"directDecisionForwadKind", &R::directDecisionForwadKind, "Direct: what the direction starts from"},
      {"directDecisionForwardParams", &R::directDecisionForwardParams, "Direct: [degrees beside it]"},
      {"pointDecisionTargetCamp", &R::pointDecisionTargetCamp, "Point: whose place"},
      {"pointDecisionOffsetSys", &R::pointDecisionOffsetSys, "Point: how the offset is turned"},
      {"pointDecisionOffset", &R::pointDecisionOffset, "Point: from that place"},
      {"checkWariningFlyObj", &R::checkWariningFlyObj, "warns where its flying objects will come down"},
      {"CD", &R::CD, "a note of the author; cooldown counts"},
      {"preUIEffectID", &R::preUIEffectID, "over the screen when it begins", {.refersTo = "ResUIScreenEffect"}},
      {"preScreenEffectID", &R::preScreenEffectID, "of the camera when it begins", column::screenEffect},
      {"hitScreenEffectID", &R::hitScreenEffectID, "of the camera on each hit", column::screenEffect},
      {"preEffectsID", &R::preEffectsID, "run when it begins", column::skillEffect},
      {"useEffectsID", &R::useEffectsID, "run when the use phase begins", column::skillEffect},
      {"useLeaveEffectsID", &R::useLeaveEffectsID, "run when the use phase ends", column::skillEffect},
      {"hitEffectsID", &R::hitEffectsID, "run on each hit", column::skillEffect},
      {"warningHitboxVFX", &R::warningHitboxVFX, "drawn over the hit box before the blow", column::effect},
      {"preStartTickMS", &R::preStartTickMS, "where its clock starts", {.min = 0}},
      {"useStartTickMS", &R::useStartTickMS, "when the use phase begins", {.min = 0}},
      {"backStartTickMS", &R::backStartTickMS, "when the last phase begins", {.min = 0}},
      {"allTime", &R::allTime, "when it ends", {.min = 0}},
      {"preInputRule", &R::preInputRule, "commands that may cut into the first phase"},
      {"useInputRule", &R::useInputRule, "into the use phase"},
      {"backInputRule", &R::backInputRule, "into the last phase"},
      {"beforeInputTime", &R::beforeInputTime, "how old such a command may be, in ms", {.min = 0}},
      {"displaceSpeed", &R::displaceSpeed, "units in a second that it carries the actor along"},
      {"firstCDRange", &R::firstCDRange, "[least, most] ms before its first use, or empty", {.min = 0}},
      {"cooldown", &R::cooldown, "ms until it can be used again", {.min = 0}},
      {"maxStacks", &R::maxStacks, "how many uses can be saved up", {.min = 1}},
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
      {"index", &R::index, "for the author's own numbering"},
      {"id", &R::id, "the key", column::key},
      {"atk1ActionID", &R::atk1ActionID, "the first blow", column::action},
      {"atk2ActionID", &R::atk2ActionID, "the second blow in a row", column::action},
      {"atk3ActionID", &R::atk3ActionID, "the third blow in a row", column::action},
      {"rollActionID", &R::rollActionID, "the roll", column::action},
      {"speAtkActionID", &R::speAtkActionID, "the special attack", column::action},
  });
  return list;
}

const engine::Fields& ResNormalAttackCMDComboConfig::fields() {
  using R = ResNormalAttackCMDComboConfig;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "for the author's own numbering"},
      {"id", &R::id, "the command that started the running action", column::key},
      {"addComboCmdIDs", &R::addComboCmdIDs, "commands that lead to the next blow"},
      {"fixedComboCmdIDs", &R::fixedComboCmdIDs, "commands that do not break the row of blows"},
      {"maxComboTimeMS", &R::maxComboTimeMS, "how long after an action the next still follows", {.min = 0}},
  });
  return list;
}

}  // namespace game
